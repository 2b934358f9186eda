namespace KVNSDK;

/// <summary>Ids of the counters. One that ends in "_" has the game's name behind it.</summary>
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

        // Of a label, with the seconds that the start took behind it.
        FirsStartGametimes = "firstOpentimes_",
        StartGametimes = "Opentimes_";
}
