/*
 * Gives GlobalData and UserDataPrefs one shared text per setting, so that reads and writes reach
 * the same stored entry.
 */
namespace GameFramework;

/// <summary>The keys under which the framework stores its own values in <see cref="UserDataPrefs"/>.</summary>
public static class UserDataKey
{
    /// <summary>
    /// These texts are saved in the file as each entry's Key. If one changes, the old entry is no
    /// longer found and its getter returns the default, such as 1 for MusicGameVolume. Two equal
    /// texts would make integer settings overwrite each other.
    /// </summary>
    public const string
        MusicGameVolume = "MusicGameVolume",
        SoundGameVolume = "SoundGameVolume",
        Vibration = "GF_Vibration",
        MineGameMainGame = "GF_MineGameMainGame",
        FirstStart = "GF_FirstStart",
        Day = "Day",
        CommonGold = "GF_CommonGold",
        IsShowEvaluate = "GF_IsShowEvaluate",
        LastShowEvaluateUIDay = "GF_LastShowEvaluateUIDay",
        ShowEvaluateUICount = "GF_ShowEvaluateUICount",
        ClickUserProtocol = "GF_ClickUserProtocol",
        IDFA_Touchtime = "GF_IDFATouchtime",
        Notice_Touchtime = "GF_NoticeTouchtime",
        NoticeCount = "GF_NoticeCount",
        IDFAIsOpen = "GF_IDFAIsOpen",
        IDFAReceiveAward = "GF_ReceiveAward",
        LoginUserID = "GF_LoginUserID",
        LoginUsers = "GF_LoginUsers_";
}
