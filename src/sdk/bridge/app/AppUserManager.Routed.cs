namespace KVNSDK;

// Calls that are forwarded to the SDK.
public sealed partial class AppUserManager
{
    public bool IsShowShare() => Sdk.IsShowShare();
    public int GetShareMode() => Sdk.GetShareMode();
    internal void ShareImage(string? title, string? content, string? url, string? imgFile) => Sdk.ShareImage(title, content, url, imgFile);
    internal void ShareText(string? title, string? content, string? url) => Sdk.ShareText(title, content, url);
    public string? GetShareUrl() => Sdk.GetShareUrl();
    internal void ShareApp(int Sharetype, string? title, string? content, string? imgFile, string[]? Args, int count) =>
        Sdk.ShareApp(Sharetype, title, content, imgFile, Args, count);
    public bool ShowLogin() => Sdk.ShowLogin();
    public void LoginComStatic(int inOrOut) => Sdk.LoginComStatic(inOrOut);
    public bool IsShowFeedback() => Sdk.IsShowFeedback();
    public void ShowFeedback() => Sdk.ShowFeedback();
    public void ShowUpdateDalogStatic() => Sdk.ShowUpdateDalogStatic();
    public bool IsRequestLocationInEeaOrUnknownStatic() => Sdk.IsRequestLocationInEeaOrUnknownStatic();
    public void ShowGDPRDialogStatic() => Sdk.ShowGDPRDialogStatic();
    public bool IsShowEvaluate() => Sdk.IsShowEvaluate();
    public int GetEvaluateMode() => Sdk.GetEvaluateMode();
    internal void ShowEvaluate() => Sdk.ShowEvaluate();
    public void CheckNeedCertification() => Sdk.CheckNeedCertification();
    public void ShowCertification() => Sdk.ShowCertification();
    public int LoginServerStateStatic() => Sdk.LoginServerStateStatic();
    public void LoginAppServerStatic() => Sdk.LoginAppServerStatic();
    public void LoginUploadUserDataStatic(string? keyInfo, string? valueInfo) => Sdk.LoginUploadUserDataStatic(keyInfo, valueInfo);
    public void LoginGetUserDataStatic(string? keyInfo) => Sdk.LoginGetUserDataStatic(keyInfo);
    public string? LoginGetCurrentUserInfo() => Sdk.LoginGetCurrentUserInfo();
    public void LoginDismissDialog() => Sdk.LoginDismissDialog();
    public int GetUnderAgeLimitLevelStatic() => Sdk.GetUnderAgeLimitLevelStatic();
    public void ShowEligibleAgeAlertStatic() => Sdk.ShowEligibleAgeAlertStatic();
    internal bool IsShowForeignPolicy() => Sdk.IsShowForeignPolicy();
    internal void GotoPrivacyPolicyForeignStatic() => Sdk.GotoPrivacyPolicyForeignStatic();
    internal void GotoTermsServiceForeignStatic() => Sdk.GotoTermsServiceForeignStatic();
    public void DoAccountLoginOffStatic() => Sdk.DoAccountLoginOffStatic();
    public void DoAccountLoginOffSuccessStatic() => Sdk.DoAccountLoginOffSuccessStatic();
    public void ServerLoginShowUserCenterStatic() => Sdk.ServerLoginShowUserCenterStatic();
    public void ServerLoginAppStatic() => Sdk.ServerLoginAppStatic();
    public void ServerLoginAppOtherTypeStatic(int atype) => Sdk.ServerLoginAppOtherTypeStatic(atype);
    public string? ServerLoginSupportItemInfoStatic() => Sdk.ServerLoginSupportItemInfoStatic();
    public void ServerNoUiLoginAppStatic(string? atype, string? openId, string? unionPassword) => Sdk.ServerNoUiLoginAppStatic(atype, openId, unionPassword);
    public void ServerLoginGetUnionCodeStatic(string? atype, string? enumber) => Sdk.ServerLoginGetUnionCodeStatic(atype, enumber);
    public void ServerLoginExitStatic() => Sdk.ServerLoginExitStatic();
    public int ServerLoginStateStatic() => Sdk.ServerLoginStateStatic();
    public string? ServerLoginGetUserInfoStatic() => Sdk.ServerLoginGetUserInfoStatic();
    public void SetFirebaseUserPropertyStatic(string? key, string? value) => Sdk.SetFirebaseUserPropertyStatic(key, value);
    public void SetUserPropertyStatic(string? ekey, string? evalue) => Sdk.SetUserPropertyStatic(ekey, evalue);
    public void ServerNoUiLoginSwitchAccount(string? atype, string? openId, string? unionPassword) =>
        Sdk.ServerNoUiLoginSwitchAccount(atype, openId, unionPassword);
}
