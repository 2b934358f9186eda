namespace GameFramework;

/// <summary>The framework's message names, with what the argument array holds. Each game has its own list besides.</summary>
public static class GlobalEventType
{
    public const string
        // Adverts
        VideoButtonStatus = "VideoButtonStatus", // text, "2" when a video is ready
        ShowAdsVideo = "GF_ShowAdsVideo",
        AdsPlayCallBack = "GF_AdsPlayCallBack", // bool: watched to the end
        ShowInterst = "GF_ShowInterst",

        // The application
        ApplicationWillResignActive = "GF_ApplicationWillResignActive",
        GamePause = "GamePause", // bool: paused, because the focus was lost
        NewGamePause = "GF_NewGamePause", // bool: now paused; PauseSource
        GameFocus = "GF_GameFocus", // bool: has the focus
        AndroidBackKey = "AndroidBackKey",
        AppChangeTestMode = "AppChangeTestMode",
        GameEnterNewDay = "GameEnterNewDay", // int: the new day; int: the one before

        // Sound
        GlobalVolumeChange = "GlobalVolumeChange", // voice type; float: volume
        AudioPlayStart = "AudioPlayStart", // int: audio id
        AudioPlayEnd = "AudioPlayEnd", // int: audio id

        // From game to game
        PreLoadStart = "PreLoadStart",
        SceneLoadOver = "SceneLoadOver",
        EnterGame = "EnterGame",
        ReadyExitGame = "ReadyExitGame",
        MineGameExitLogic = "MineGameExitLogic",
        ExitGame = "ExitGame",
        BackGameCollection = "BackGameCollection",

        // Windows
        OpenUI = "OpenUI", // the window
        CloseUI = "CloseUI", // the window
        GF_UIButtonClick = "GF_UIButtonClick", // the button
        GF_CloseBefore = "GF_CloseBefore",
        GF_LoadUIOver = "GF_LoadUIOver", // the window
        GF_VisibleUI = "GF_VisibleUI", // the window; bool: visible
        GMWindowShow = "GF_GMWindowShow",

        // Game servers
        HttpWebRequestError = "GF_HttpWebRequestError", // text: error; text: address; int: protocol
        HttpServerErrorCode = "GF_HttpServerErrorCode", // int: code; text: message; int: protocol
        ReceiveServerTime = "GF_ReceiveServerTime", // long: time
        CutoverLoginSuccess = "GF_CutoverLoginSuccess",
        ReceiveLogin = "GF_ReceiveLogin", // the reply's data
        ReceiveLoginOut = "GF_ReceiveLoginOut", // int: state, -1 when it failed
        ReceiveGameDataVer = "GF_ReceiveGameDataVer",
        LoginSynDataOver = "GF_LoginSynDataOver",
        ReceiveDataUploaded = "GF_ReceiveDataUploaded",
        ReceiveGetOtherGameData = "GF_ReceiveGetOtherGameData", // long: user id; that user's data
        ReceiveUserAttachment = "GF_ReceiveUserAttachment", // the attachments
        ServerBindOver = "GF_ServerBindOver", // text: the reply
        LoginForcedbind = "GF_LoginForcedbind";
}
