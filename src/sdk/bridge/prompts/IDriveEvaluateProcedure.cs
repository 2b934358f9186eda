using System.Collections;

namespace KVNSDK;

/// <summary>Base class of a game's own review prompt, which rewards good reviews. Only the first answer counts.</summary>
public abstract class IDriveEvaluateProcedure
{
    const float RewardDelay = 5;

    int starsForStore = 4;
    bool isChosen;

    public EvaluateMode mode { get; private set; } = EvaluateMode.new3Point4;

    public abstract void OpenDirveEvaluateUI();
    [KnownOutside] public abstract void SendReward();
    [KnownOutside] public abstract void CloseDirveEvaluateUI();

    public void OpenForVersion(string? pingjia)
    {
        (mode, starsForStore) = pingjia switch
        {
            SdkDefine.EvaluateDefine.EvaluateType3p4 => (EvaluateMode.new3Point4, 4),
            SdkDefine.EvaluateDefine.EvaluateType3p5 => (EvaluateMode.new3Point5, 5),
            _ => (mode, starsForStore),
        };
        OpenDirveEvaluateUI();
    }

    [KnownOutside] public void OnStarsChosen(int stars)
    {
        if (isChosen) return;
        isChosen = true;
        ReportManager.Instance!.ReportEvent("jilihaoping", stars + "X", 0);
        if (stars >= starsForStore)
        {
            AppUserManager.Instance!.ShowEvaluate();
            UpdateManager.Instance.StartRoutine(GrantRewardLater());
        }
        CloseDirveEvaluateUI();
        GlobalData.SetIsShowEvaluate(1);
        UserDataPrefs.OnSave();
    }

    /// <summary>Grants the reward after a delay, because the player is in the store at first.</summary>
    IEnumerator GrantRewardLater()
    {
        yield return Wait.UnscaledSeconds(RewardDelay);
        SendReward();
    }
}
