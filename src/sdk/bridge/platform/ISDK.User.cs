/*
 * Gives an SDK's operations for sharing, login, achievements, reviews, privacy pages and user data
 * a neutral default. Callers can invoke them on an implementation without knowing what it
 * supports, because a method that isn't overridden returns at once. The methods don't call each
 * other and share no state, so a question such as IsShowFeedback and its action ShowFeedback are
 * linked only by the caller. An implementation that overrides one of such a pair has to look after
 * the other as well.
 */
namespace KVNSDK;

// Login, sharing, reviews and notices.
public abstract partial class ISDK
{
    public virtual bool IsShowShare() => false;
    public virtual int GetShareMode() => 0;
    public virtual void ShareImage(string? title, string? content, string? url, string? imgFile) { }
    public virtual void ShareText(string? title, string? content, string? url) { }
    public virtual string? GetShareUrl() => null;
    /// <summary>
    /// Args can be null whatever count says, since nothing here ties the two together.
    /// </summary>
    public virtual void ShareApp(int Sharetype, string? title, string? content, string? imgFile, string[]? Args, int count) { }
    public virtual bool ShowLogin() => false;
    public virtual void LoginComStatic(int inOrOut) { }
    /// <summary>
    /// Stays false for an SDK that overrides only ShowFeedback, so a caller that asks first never
    /// opens the page.
    /// </summary>
    public virtual bool IsShowFeedback() => false;
    public virtual void ShowFeedback() { }
    public virtual void ShowUpdateDalogStatic() { }
    public virtual bool IsRequestLocationInEeaOrUnknownStatic() => false;
    public virtual void ShowGDPRDialogStatic() { }
    public virtual bool IsShowEvaluate() => false;
    public virtual int GetEvaluateMode() => 0;
    public virtual void ShowEvaluate() { }
    public virtual void CheckNeedCertification() { }
    public virtual void ShowCertification() { }
    /// <summary>
    /// A result of 0 doesn't tell the caller whether the SDK overrides this method or has no server
    /// login at all.
    /// </summary>
    public virtual int LoginServerStateStatic() => 0;
    public virtual void LoginAppServerStatic() { }
    public virtual void LoginUploadUserDataStatic(string? keyInfo, string? valueInfo) { }
    public virtual void LoginGetUserDataStatic(string? keyInfo) { }
    public virtual string? LoginGetCurrentUserInfo() => null;
    public virtual void LoginDismissDialog() { }
    public virtual int GetUnderAgeLimitLevelStatic() => 0;
    public virtual void ShowEligibleAgeAlertStatic() { }
    public virtual int GetOrganicInstallStatic() => 0;
    public virtual void GameServiceUnlockAchievements(int atype, string? achievementId, int increment) { }
    public virtual void GameServiceShowAchievements() { }
    public virtual bool GameServiceIsShowAchievements() => false;
    public virtual void GameShareDynamicLinks(string? aJson) { }
    public virtual string? GameGetCurDynamicLinks() => null;
    public virtual bool IsShowForeignPolicy() => false;
    public virtual void GotoPrivacyPolicyForeignStatic() { }
    public virtual void GotoTermsServiceForeignStatic() { }
    public virtual void DoAccountLoginOffStatic() { }
    /// <summary>
    /// DoAccountLoginOffStatic doesn't lead here by itself; an override of it has to make this call
    /// if it wants it.
    /// </summary>
    public virtual void DoAccountLoginOffSuccessStatic() { }
    public virtual void ServerLoginShowUserCenterStatic() { }
    public virtual void ServerLoginAppStatic() { }
    public virtual void ServerLoginAppOtherTypeStatic(int atype) { }
    public virtual string? ServerLoginSupportItemInfoStatic() => null;
    public virtual void ServerNoUiLoginAppStatic(string? atype, string? openId, string? unionPassword) { }
    public virtual void ServerLoginGetUnionCodeStatic(string? atype, string? enumber) { }
    public virtual void ServerLoginExitStatic() { }
    public virtual int ServerLoginStateStatic() => 0;
    public virtual string? ServerLoginGetUserInfoStatic() => null;
    public virtual void SetFirebaseUserPropertyStatic(string? key, string? value) { }
    public virtual void SetUserPropertyStatic(string? ekey, string? evalue) { }
    /// <summary>
    /// Takes the same arguments as ServerNoUiLoginAppStatic but doesn't forward to it, so an SDK
    /// that supports both needs two overrides.
    /// </summary>
    public virtual void ServerNoUiLoginSwitchAccount(string? atype, string? openId, string? unionPassword) { }
}
