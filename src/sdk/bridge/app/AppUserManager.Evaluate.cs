namespace KVNSDK;

// Reviews: when the player may be asked for one, and which prompt is shown.
public sealed partial class AppUserManager
{
    /// <summary>How often the review prompt is shown at most.</summary>
    public const int MaxShowEvaluateCount = 3;
    const int Organic = 0, Unknown = -1;

    float firstEvaluateTimes;
    IDriveEvaluateProcedure? driveEvaluate;

    static string? ReviewParameter => AppInfoManager.Instance!.GetOnlineConfigParams("pingjia2020");

    /// <summary>Sets how many seconds the program must have run before the first review prompt.</summary>
    [KnownOutside] public void SetFirstEvaluateTimes(float tiems) => firstEvaluateTimes = tiems;

    /// <summary>Sets the running game's own prompt, which rewards good reviews.</summary>
    [KnownOutside] public void SetDriveEvaluateProcedure(IDriveEvaluateProcedure? DriveEvaluate) => driveEvaluate = DriveEvaluate;

    [KnownOutside] public void DriveEvaluateUserChoise(int StarNum)
    {
        if (driveEvaluate == null) CLog.SDKLog("激励评价流程未赋值，请调用:SetDriveEvaluateProcedure");
        else driveEvaluate.OnStarsChosen(StarNum);
    }

    /// <summary>Asks the player for a review if all conditions are met. Returns whether the prompt was shown.</summary>
    public bool ShowEvaluate_M(Action? closeCallback)
    {
        if (!IsCanShowEvaluate()) return false;
        EvaluateUI.Show(ReviewParameter, CreateDomainGroupReviewPrompt(), closeCallback);
        return true;
    }

    /// <summary>Asks for a review like the first overload, but with the prompt's template for a certain group of servers.</summary>
    [KnownOutside] public bool ShowEvaluate_M(DomainGroup domainGroup, Action? closeCallback)
    {
        if (!IsCanShowEvaluate()) return false;
        if (Assets.Find<Template>("Evaluate" + domainGroup)?.Instantiate() is not { } prompt)
        {
            Log.Warning($"显示评价失败：请导入对应域名[{domainGroup}]的相应评价资源");
            return false;
        }
        EvaluateUI.Show(ReviewParameter, prompt, closeCallback);
        return true;
    }

    [KnownOutside] public bool ShowEvaluate_M(SceneObject? template, Action? closeCallback)
    {
        if (!IsCanShowEvaluate()) return false;
        EvaluateUI.Show(ReviewParameter, template, closeCallback);
        return true;
    }

    static SceneObject? CreateDomainGroupReviewPrompt()
    {
        if (ResourceCollection.Load() is not { } build) return null;
        CLog.SDKLog($"评价采取域名[{build.domainGroup}]的资源[{build.Evaluate?.Name}]");
        return build.domainGroup == DomainGroup.None ? null : build.Evaluate?.Instantiate();
    }

    /// <summary>
    /// Returns whether the player may be asked for a review now, and logs the reason if not. If the review would be rewarded, also opens the game's own prompt.
    /// </summary>
    bool IsCanShowEvaluate()
    {
        var parameter = ReviewParameter;
        if (GetReasonAgainstReviewPrompt(parameter) is { } reason)
        {
            CLog.SDKLog(reason);
            return false;
        }
        if (parameter is not (SdkDefine.EvaluateDefine.EvaluateType3p4 or SdkDefine.EvaluateDefine.EvaluateType3p5)) return true;

        var organic = GetOrganicInstallStatic();
        if (organic == Unknown)
        {
            CLog.SDKLog("在线参数配置了激励评价，但是平台获取不到用户类型。使用2.5评价");
            return true;
        }
        CLog.SDKLog("使用激励评价");
        if (GetReasonAgainstRewardedReview(organic) is { } refusal)
        {
            CLog.SDKLog(refusal);
            return false;
        }
        driveEvaluate!.OpenForVersion(parameter);
        return true;
    }

    string? GetReasonAgainstReviewPrompt(string? parameter)
    {
        if (SDKToolManager.Instance!.GetNetworkingStateStatic() == 0) return "显示评价失败----网络未打开";
        if (GlobalData.IsShowEvaluate == 1) return "显示评价失败----已经弹出了评价";
        GlobalData.CheckNewDay();
        if (GlobalData.LastShowEvaluateUIDay >= GlobalData.Day) return "显示评价失败----今天已经弹出了评价了";
        if (!SDKExtension.IsOpen(SDKOpenFunction.ShowEvaluate, false)) return "显示评价失败----评价开关被关闭";
        if (parameter == SdkDefine.EvaluateDefine.EvaluateType0) return "显示评价失败----pingjia2020在线参数为0";
        if (!SDKExtension.IsOpen(SDKOpenFunction.DesignMode, false)) return "显示评价失败----开了审核";
        var duration = (float)SDKToolManager.Instance.GetDurationTimeStatic();
        var hasPlayed = duration >= firstEvaluateTimes;
        CLog.SDKLog($"App运行时长为[{duration}],设置的评价第一次显示时间为[{firstEvaluateTimes}] 是否显示评价[{hasPlayed}]");
        return hasPlayed ? null : "显示评价失败----时长还未达到";
    }

    string? GetReasonAgainstRewardedReview(int organic) =>
        organic == Organic ? "显示激励评价失败----该用户是自然量用户"
        : driveEvaluate == null ? "显示激励评价失败----激励评价流程未赋值，请调用:SetDriveEvaluateProcedure"
        : GlobalData.ShowEvaluateUICount != 0 ? "显示激励评价失败----已经显示了普通评价"
        : null;
}
