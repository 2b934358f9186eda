using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>Offers the gold that the runner brings. The window's argument is the amount, a long.</summary>
public sealed class SupplyUI : BaseUI
{
    int lightEffectId = -1;
    long gold;
    bool isTaken;

    public SupplyUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.ScaleIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<SupplyUI>(true);
        // Only the first supply is free. Later ones require a video.
        Get("btnGet").SetActive(!GuideManager.Instance.IsGuideSupply);
        gold = GetArg<long>();
        Get<Label>("textSupply").Text = GameDefine.LongToString(gold);
    }

    protected override void OpenLater()
    {
        Get<Button>("btnClose").AddClick(() =>
        {
            GuideManager.Instance.IsGuideSupply = true;
            CloseSelf();
        });
        Get<Button>("btnGet").AddClick(TakeReward);
        Get<UIVideoBtn>("btnGetAD").AddVideoPlayCallBack(watched =>
        {
            if (watched) TakeReward();
        });
        lightEffectId = EffectDefine.PlayEffect(EffectDefine.UI_Supply_Light, default, Get("objBox"), order: EffectDefine.InPlace);
    }

    /// <summary>Pays the gold once. A slow SDK may report the end of a video when the window is already closed.</summary>
    void TakeReward()
    {
        if (isTaken) return;
        isTaken = true;
        // Set this only when the player has decided: the end of a fight also closes the window, and must not cost him the free supply.
        GuideManager.Instance.IsGuideSupply = true;
        LevelManager.Instance.ChangeGold(gold);
        LevelManager.SaveAll();
        EffectDefine.ShowGoldEffect();
        if (!m_isDispose) CloseSelf();
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        Get<UIVideoBtn>("btnGetAD").RemoveVideoBtnListeners();
        Get<Button>("btnGet").RemoveAllListeners();
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        GameModule.Effect.Close(lightEffectId);
    }

    public override void Dispose()
    {
        base.Dispose();
        FightControl.I.CharacterControlByUI<SupplyUI>(false);
    }
}
