namespace KVNSDK;

/// <summary>IDs of the analytics counters. The game's name is appended to those that end in "_".</summary>
public static class ReportDefine
{
    public const string
        playtime = "playtime",
        playtimeGameModel = "playtime_",
        playpeople = "playpeople",
        playpeopleGameModel = "playpeople_",

        starttimes = "starttimes",
        starttimesGameModel = "starttimes_",
        overtimes = "overtimes",
        overtimesGameModel = "overtimes_",
        levelstarttimes = "levelstarttimes_",
        levelovertimes = "levelovertimes_",
        levelFirsstarttimes = "levelFirststarttimes_",
        levelFirstovertimes = "levelFirstovertimes_",

        Videoreward = "videoreward",
        VideorewardGameModel = "videoreward_",
        Videoalive = "videoalive",
        VideoaliveGameModel = "videoalive_",
        VideoUnlock = "videounlock",
        VideoUnlockGameModel = "videounlock_",

        // These two are labels, not IDs. The seconds that the program took to start are appended.
        FirsStartGametimes = "firstOpentimes_",
        StartGametimes = "Opentimes_";
}
