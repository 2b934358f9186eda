namespace Proj_serka.Shop;

/// <summary>Offers gold for the time that the player was away. The window's argument is the amount, a long.</summary>
public sealed class OfflineUI : BaseUI
{
    int lightEffectId;

    public OfflineUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.ScaleIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        Get("btnGetAD").GetInDescendants<Label>()!.Text =
            GameFrameEntry.GetModule<LangModule>().GetFormat("OfflineUI.AD", ConfigMgr.Instance.settingConfig.Offline_ADMul);
        Get<Label>("textOffline").Text = GameDefine.LongToString(GetArg<long>());
    }

    protected override void OpenLater()
    {
        Get<Button>("btnClose").AddClick(() => PayRewardAndClose(1));
        Get<Button>("btnGet").AddClick(() => PayRewardAndClose(1));
        Get<UIVideoBtn>("btnGetAD").AddVideoPlayCallBack(watched =>
        {
            if (watched) PayRewardAndClose(ConfigMgr.Instance.settingConfig.Offline_ADMul);
        });
        lightEffectId = EffectDefine.PlayEffect(EffectDefine.UI_Offline_Light, default, Get("objCenter"), order: EffectDefine.InPlace);
    }

    void PayRewardAndClose(int times)
    {
        // The window may already be closing when the video ends.
        if (!IsReady) return;
        LevelManager.Instance.PayOfflineReward(times * GetArg<long>());
        CloseSelf();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        GameFrameEntry.GetModule<EffectModule>().Close(lightEffectId);
        EffectDefine.ShowGoldEffect();
    }
}
