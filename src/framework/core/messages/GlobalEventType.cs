namespace GameFramework;

/// <summary>
/// The names of the framework's messages. The comment after a name lists the message's arguments in order. Each game has a list of its own
/// messages in addition.
/// </summary>
public static class GlobalEventType
{
    public const string
        // Adverts
        VideoButtonStatus = "VideoButtonStatus", // Argument: string: "2" if an advert video is ready
        ShowAdsVideo = "GF_ShowAdsVideo",
        AdsPlayCallBack = "GF_AdsPlayCallBack", // Argument: bool: whether the video was watched to the end
        ShowInterst = "GF_ShowInterst",

        // The application
        ApplicationWillResignActive = "GF_ApplicationWillResignActive",
        GamePause = "GamePause", // Argument: bool: true if the window lost the focus, false if it has it again
        NewGamePause = "GF_NewGamePause", // Arguments: bool: whether the game is paused now; PauseSource: the cause of the pause
        GameFocus = "GF_GameFocus", // Argument: bool: whether the window has the focus
        AndroidBackKey = "AndroidBackKey",
        AppChangeTestMode = "AppChangeTestMode", // Argument: int: always 1
        GameEnterNewDay = "GameEnterNewDay", // Arguments: int: today; int: the last day played. Both in days since the first start

        // Sound
        GlobalVolumeChange = "GlobalVolumeChange", // Arguments: the type of sound; float: its volume from 0 to 1
        AudioPlayStart = "AudioPlayStart", // Argument: int: ID of the sound that starts
        AudioPlayEnd = "AudioPlayEnd", // Argument: int: ID of the sound that has ended

        // Starting, leaving and changing games
        PreLoadStart = "PreLoadStart",
        SceneLoadOver = "SceneLoadOver",
        EnterGame = "EnterGame",
        ReadyExitGame = "ReadyExitGame",
        MineGameExitLogic = "MineGameExitLogic",
        ExitGame = "ExitGame",
        BackGameCollection = "BackGameCollection",

        // Windows
        OpenUI = "OpenUI", // Argument: the window that was opened
        CloseUI = "CloseUI", // Argument: the window that was closed
        GF_UIButtonClick = "GF_UIButtonClick", // Argument: the button that was clicked
        GF_CloseBefore = "GF_CloseBefore",
        GF_LoadUIOver = "GF_LoadUIOver", // Argument: the window that has finished loading
        GF_VisibleUI = "GF_VisibleUI", // Arguments: the window; bool: whether the window is visible now
        GMWindowShow = "GF_GMWindowShow",

        // Game servers
        HttpWebRequestError = "GF_HttpWebRequestError", // Arguments: string: error message; string: URL; int: protocol ID of the request
        HttpServerErrorCode = "GF_HttpServerErrorCode", // Arguments: int: error code; string: error message; int: protocol ID of the request
        ReceiveServerTime = "GF_ReceiveServerTime", // Argument: long: the servers' time in milliseconds
        CutoverLoginSuccess = "GF_CutoverLoginSuccess",
        ReceiveLogin = "GF_ReceiveLogin", // Argument: the data of the servers' reply to a login
        ReceiveLoginOut = "GF_ReceiveLoginOut", // Argument: int: state from the servers' reply to a logout, or -1 if the logout failed
        ReceiveGameDataVer = "GF_ReceiveGameDataVer",
        LoginSynDataOver = "GF_LoginSynDataOver",
        ReceiveDataUploaded = "GF_ReceiveDataUploaded",
        ReceiveGetOtherGameData = "GF_ReceiveGetOtherGameData", // Arguments: long: ID of another user; the data of this user
        ReceiveUserAttachment = "GF_ReceiveUserAttachment", // Argument: the list of the user's attachments
        ServerBindOver = "GF_ServerBindOver", // Argument: string: the servers' reply
        LoginForcedbind = "GF_LoginForcedbind";
}
