using static KVNSDK.AndroidClass;

namespace KVNSDK;

/// <summary>Forwards logins, shares and reviews to the phone's SDK, or to <see cref="DesktopSDK"/> on the desktop.</summary>
public sealed class AppUserAndroid() : AndroidBridge(LogTAG.SDK)
{
    public override bool IsShowShare() => Call<bool>(GameActHelper, "isShowShare");
    public override int GetShareMode() => Call<int>(GameActHelper, "getShareMode");
    public override void ShareImage(string? title, string? content, string? url, string? imgFile) =>
        Call(GameActHelper, "shareImage", ("title", title), ("content", content), ("url", url), ("imgFile", imgFile));
    public override void ShareText(string? title, string? content, string? url) =>
        Call(GameActHelper, "shareText", ("title", title), ("content", content), ("url", url));
    public override string? GetShareUrl() => Call<string>(GameActHelper, "getShareUrl");
    public override void ShareApp(int Sharetype, string? title, string? content, string? imgFile, string[]? Args, int count) =>
        Call(ShareHelper, "shareApp", ("Sharetype", Sharetype), ("title", title), ("content", content), ("imgFile", imgFile), ("Args", Args), ("count", count));
    public override bool ShowLogin() => Call<bool>(GameActHelper, "showLogin");
    public override void LoginComStatic(int inOrOut) => Call(GameActHelper, "loginComStatic", ("inOrOut", inOrOut));
    public override bool IsShowFeedback() => Call<bool>(GameActHelper, "isShowFeedback");
    public override void ShowFeedback() => Call(GameActHelper, "showFeedback");
    public override void ShowUpdateDalogStatic() => Call(GameActHelper, "showUpdateDalogStatic");
    public override bool IsRequestLocationInEeaOrUnknownStatic() => Call<bool>(GameActHelper, "isRequestLocationInEeaOrUnknownStatic");
    public override void ShowGDPRDialogStatic() => Call(GameActHelper, "showGDPRDialogStatic");
    public override bool IsShowEvaluate() => Call<bool>(GameActHelper, "isShowEvaluate");
    public override int GetEvaluateMode() => Call<int>(GameActHelper, "getEvaluateMode");
    public override void ShowEvaluate() => Call(GameActHelper, "showEvaluate");
    public override void CheckNeedCertification() => Call(GameActHelper, "checkNeedCertification");
    public override void ShowCertification() => Call(GameActHelper, "showCertification");
    public override int LoginServerStateStatic() => Call<int>(GameActHelper, "loginServerStateStatic");
    public override void LoginAppServerStatic() => Call(GameActHelper, "loginAppServerStatic");
    public override void LoginUploadUserDataStatic(string? keyInfo, string? valueInfo) =>
        Call(GameActHelper, "loginUploadUserDataStatic", ("keyInfo", keyInfo), ("valueInfo", valueInfo));
    public override void LoginGetUserDataStatic(string? keyInfo) => Call(GameActHelper, "loginGetUserDataStatic", ("keyInfo", keyInfo));
    public override string? LoginGetCurrentUserInfo() => Call<string>(GameActHelper, "loginGetCurrentUserInfo");
    public override void LoginDismissDialog() => Call(GameActHelper, "loginDismissDialog");
    public override int GetUnderAgeLimitLevelStatic() => Call<int>(GameActHelper, "getUnderAgeLimitLevelStatic");
    public override void ShowEligibleAgeAlertStatic() => Call(GameActHelper, "showEligibleAgeAlertStatic");
    public override int GetOrganicInstallStatic() => Call<int>(GameActHelper, "getOrganicInstallStatic");
    public override void GameServiceUnlockAchievements(int atype, string? achievementId, int increment) =>
        Call(GameActHelper, "gameServiceUnlockAchievements", ("atype", atype), ("achievementId", achievementId), ("increment", increment));
    public override void GameServiceShowAchievements() => Call(GameActHelper, "gameServiceShowAchievements");
    public override bool GameServiceIsShowAchievements() => Call<bool>(GameActHelper, "gameServiceIsShowAchievements");
    public override void GameShareDynamicLinks(string? aJson) => Call(GameActHelper, "gameShareDynamicLinks", ("aJson", aJson));
    public override string? GameGetCurDynamicLinks() => Call<string>(GameActHelper, "gameGetCurDynamicLinks");
    public override bool IsShowForeignPolicy() => Call<bool>(GameActHelper, "isShowForeignPolicy");
    public override void GotoPrivacyPolicyForeignStatic() => Call(GameActHelper, "gotoPrivacyPolicyForeignStatic");
    public override void GotoTermsServiceForeignStatic() => Call(GameActHelper, "gotoTermsServiceForeignStatic");
    public override void DoAccountLoginOffStatic() => Call(GameActHelper, "doAccountLoginOffStatic");
    public override void DoAccountLoginOffSuccessStatic() => Call(GameActHelper, "doAccountLoginOffSuccessStatic");
    public override void ServerLoginShowUserCenterStatic() => Call(GameActHelper, "serverLoginShowUserCenterStatic");
    public override void ServerLoginAppStatic() => Call(GameActHelper, "serverLoginAppStatic");
    public override void ServerLoginAppOtherTypeStatic(int atype) => Call(GameActHelper, "serverLoginAppOtherTypeStatic", ("atype", atype));
    public override string? ServerLoginSupportItemInfoStatic() => Call<string>(GameActHelper, "serverLoginSupportItemInfoStatic");
    public override void ServerNoUiLoginAppStatic(string? atype, string? openId, string? unionPassword) =>
        Call(GameActHelper, "serverNoUiLoginAppStatic", ("atype", atype), ("openId", openId), (null, unionPassword));
    public override void ServerLoginGetUnionCodeStatic(string? atype, string? enumber) =>
        Call(GameActHelper, "serverLoginGetUnionCodeStatic", ("atype", atype), (null, enumber));
    public override void ServerLoginExitStatic() => Call(GameActHelper, "serverLoginExitStatic");
    public override int ServerLoginStateStatic() => Call<int>(GameActHelper, "serverLoginStateStatic");
    public override string? ServerLoginGetUserInfoStatic() => Call<string>(GameActHelper, "serverLoginGetUserInfoStatic");
    public override void SetUserPropertyStatic(string? ekey, string? evalue) =>
        Call(GameActHelper, "setUserPropertyStatic", ("ekey", ekey), ("evalue", evalue));
    public override void ServerNoUiLoginSwitchAccount(string? atype, string? openId, string? unionPassword) =>
        Call(GameActHelper, "serverNoUiLoginSwitchAccount", ("atype", atype), ("openId", openId), (null, unionPassword));
}
