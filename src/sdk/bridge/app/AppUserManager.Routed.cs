/*
 * Each method passes its arguments unchanged to the method of the same name on Sdk and returns its
 * answer, if there is one. Sdk asks KVNSDKManager for the SDK in use at every call, so no
 * reference to one is held here. Nothing is checked or remembered on the way: conditions belong to
 * callers such as ShowLogin_Override and IsShowShare_Override. LoginComStatic returns nothing, and
 * its result arrives through loginCallback.
 */
namespace KVNSDK;

// Calls that are forwarded to the SDK.
public sealed partial class AppUserManager
{
    /// <summary>
    /// Takes no account of AppSetting.IsVersionPackage; IsShowShare_Override tests that first and
    /// asks here only if it is false.
    /// </summary>
    public bool IsShowShare() => Sdk.IsShowShare();
    [KnownOutside] public int GetShareMode() => Sdk.GetShareMode();
    [KnownOutside] internal void ShareImage(string? title, string? content, string? url, string? imgFile) => Sdk.ShareImage(title, content, url, imgFile);
    internal void ShareText(string? title, string? content, string? url) => Sdk.ShareText(title, content, url);
    /// <summary>
    /// ShowShare uses the answer both as the link and as the end of the shared text, where null
    /// adds nothing.
    /// </summary>
    [KnownOutside] public string? GetShareUrl() => Sdk.GetShareUrl();
    /// <summary>
    /// The ShowShareApp overloads and WXShareAppMessage end here with a count of 0, so another
    /// count needs a direct call.
    /// </summary>
    internal void ShareApp(int Sharetype, string? title, string? content, string? imgFile, string[]? Args, int count) =>
        Sdk.ShareApp(Sharetype, title, content, imgFile, Args, count);
    public bool ShowLogin() => Sdk.ShowLogin();
    /// <summary>
    /// Leaves loginCallBack untouched, so a callback still waiting from LoginComStatic_Override
    /// receives the result of a login started here. That method stores its callback before calling
    /// this one, so a result that arrives during the call finds it.
    /// </summary>
    public void LoginComStatic(int inOrOut) => Sdk.LoginComStatic(inOrOut);
    public bool IsShowFeedback() => Sdk.IsShowFeedback();
    public void ShowFeedback() => Sdk.ShowFeedback();
    public void ShowUpdateDalogStatic() => Sdk.ShowUpdateDalogStatic();
    public bool IsRequestLocationInEeaOrUnknownStatic() => Sdk.IsRequestLocationInEeaOrUnknownStatic();
    public void ShowGDPRDialogStatic() => Sdk.ShowGDPRDialogStatic();
    public bool IsShowEvaluate() => Sdk.IsShowEvaluate();
    [KnownOutside] public int GetEvaluateMode() => Sdk.GetEvaluateMode();
    /// <summary>
    /// Bypasses IsCanShowEvaluate, so the limit of one prompt a day and the online parameter aren't
    /// consulted; ShowEvaluate_M applies them.
    /// </summary>
    internal void ShowEvaluate() => Sdk.ShowEvaluate();
    [KnownOutside] public void CheckNeedCertification() => Sdk.CheckNeedCertification();
    [KnownOutside] public void ShowCertification() => Sdk.ShowCertification();
    [KnownOutside] public int LoginServerStateStatic() => Sdk.LoginServerStateStatic();
    [KnownOutside] public void LoginAppServerStatic() => Sdk.LoginAppServerStatic();
    [KnownOutside] public void LoginUploadUserDataStatic(string? keyInfo, string? valueInfo) => Sdk.LoginUploadUserDataStatic(keyInfo, valueInfo);
    [KnownOutside] public void LoginGetUserDataStatic(string? keyInfo) => Sdk.LoginGetUserDataStatic(keyInfo);
    [KnownOutside] public string? LoginGetCurrentUserInfo() => Sdk.LoginGetCurrentUserInfo();
    [KnownOutside] public void LoginDismissDialog() => Sdk.LoginDismissDialog();
    public int GetUnderAgeLimitLevelStatic() => Sdk.GetUnderAgeLimitLevelStatic();
    [KnownOutside] public void ShowEligibleAgeAlertStatic() => Sdk.ShowEligibleAgeAlertStatic();
    [KnownOutside] internal bool IsShowForeignPolicy() => Sdk.IsShowForeignPolicy();
    [KnownOutside] internal void GotoPrivacyPolicyForeignStatic() => Sdk.GotoPrivacyPolicyForeignStatic();
    [KnownOutside] internal void GotoTermsServiceForeignStatic() => Sdk.GotoTermsServiceForeignStatic();
    [KnownOutside] public void DoAccountLoginOffStatic() => Sdk.DoAccountLoginOffStatic();
    [KnownOutside] public void DoAccountLoginOffSuccessStatic() => Sdk.DoAccountLoginOffSuccessStatic();
    [KnownOutside] public void ServerLoginShowUserCenterStatic() => Sdk.ServerLoginShowUserCenterStatic();
    [KnownOutside] public void ServerLoginAppStatic() => Sdk.ServerLoginAppStatic();
    [KnownOutside] public void ServerLoginAppOtherTypeStatic(int atype) => Sdk.ServerLoginAppOtherTypeStatic(atype);
    [KnownOutside] public string? ServerLoginSupportItemInfoStatic() => Sdk.ServerLoginSupportItemInfoStatic();
    [KnownOutside]
    public void ServerNoUiLoginAppStatic(string? atype, string? openId, string? unionPassword) => Sdk.ServerNoUiLoginAppStatic(atype, openId, unionPassword);
    [KnownOutside] public void ServerLoginGetUnionCodeStatic(string? atype, string? enumber) => Sdk.ServerLoginGetUnionCodeStatic(atype, enumber);
    [KnownOutside] public void ServerLoginExitStatic() => Sdk.ServerLoginExitStatic();
    [KnownOutside] public int ServerLoginStateStatic() => Sdk.ServerLoginStateStatic();
    /// <summary>
    /// After a message of type 1, serverLoginResultCallBack reads this answer as the JSON of an
    /// SDKLoginInfo. If it can't be read or has no userInfo, an error is logged and LoginProcedure
    /// isn't called.
    /// </summary>
    public string? ServerLoginGetUserInfoStatic() => Sdk.ServerLoginGetUserInfoStatic();
    [KnownOutside] public void SetFirebaseUserPropertyStatic(string? key, string? value) => Sdk.SetFirebaseUserPropertyStatic(key, value);
    [KnownOutside] public void SetUserPropertyStatic(string? ekey, string? evalue) => Sdk.SetUserPropertyStatic(ekey, evalue);
    [KnownOutside] public void ServerNoUiLoginSwitchAccount(string? atype, string? openId, string? unionPassword) =>
        Sdk.ServerNoUiLoginSwitchAccount(atype, openId, unionPassword);
}
