namespace Proj_serka.Shop;

/// <summary>Offers gold for the time that the player was away. The window's argument is the amount, a long.</summary>
public sealed class OfflineUI : BaseUI
{
    int lightEffectId;
    long gold;

    public OfflineUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.ScaleIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        gold = GetArg<long>();
        Get("btnGetAD").GetInDescendants<Label>()!.Text = GameModule.Lang.GetFormat("OfflineUI.AD", ConfigMgr.Instance.settingConfig.Offline_ADMul);
        Get<Label>("textOffline").Text = GameDefine.LongToString(gold);
    }

    protected override void OpenLater()
    {
        Get<Button>("btnClose").AddClick(() => PayRewardAndClose(1));
        Get<Button>("btnGet").AddClick(() => PayRewardAndClose(1));
        Get<UIVideoBtn>("btnGetAD").AddVideoPlayCallBack(watched =>
        {
            if (!watched) return;
            var times = ConfigMgr.Instance.settingConfig.Offline_ADMul;
            if (IsReady) PayRewardAndClose(times);
            else PayRest(times - 1);
        });
        lightEffectId = EffectDefine.PlayEffect(EffectDefine.UI_Offline_Light, default, Get("objCenter"), order: EffectDefine.InPlace);
    }

    void PayRewardAndClose(int times)
    {
        // A second press while the window is closing must not pay again.
        if (!IsReady) return;
        OfflineReward.Pay(times * gold);
        CloseSelf();
    }

    /// <summary>Pays what a video adds. A slow SDK may report its end when the player has already taken the gold without it.</summary>
    void PayRest(int times)
    {
        LevelManager.Instance.ChangeGold(times * gold);
        LevelManager.SaveAll();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        GameModule.Effect.Close(lightEffectId);
        EffectDefine.ShowGoldEffect();
    }
}
