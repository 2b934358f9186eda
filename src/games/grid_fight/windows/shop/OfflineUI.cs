namespace Proj_serka.Shop;

/// <summary>What came in while the player was away. Opened with the gold, a long.</summary>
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
        Get<Button>("btnClose").AddClick(() => Pay(1));
        Get<Button>("btnGet").AddClick(() => Pay(1));
        Get<UIVideoBtn>("btnGetAD").AddVideoPlayCallBack(watched =>
        {
            if (watched) Pay(ConfigMgr.Instance.settingConfig.Offline_ADMul);
        });
        lightEffectId = EffectDefine.PlayEffect(EffectDefine.UI_Offline_Light, default, Get("objCenter"), order: EffectDefine.InPlace);
    }

    void Pay(int times)
    {
        // A video may end when the window is closing already.
        if (!IsReady) return;
        LevelManager.Instance.TakeOfflineReward(times * GetArg<long>());
        CloseSelf();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        GameFrameEntry.GetModule<EffectModule>().Close(lightEffectId);
        EffectDefine.ShowGoldEffect();
    }
}
