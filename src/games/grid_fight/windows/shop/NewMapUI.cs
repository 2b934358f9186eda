using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>Presents a map. Opened with its id.</summary>
public sealed class NewMapUI : BaseUI
{
    int lightId;

    public NewMapUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<NewMapUI>(true);
        AudioDefine.PlayAudio(AudioDefine.ui_unlock);
        Get<Image>("imgUnlockIcon").SetSprite(ConfigMgr.Instance.dicMap[GetArg<int>()].img, UIAtlas.ItemIcon);
    }

    protected override void OpenLater()
    {
        lightId = EffectDefine.PlayEffect(EffectDefine.UI_NewCharacter_Light, default, Get("objCenter"), order: EffectDefine.InPlace);
        Get<Button>("btnClose").AddClick(Leave);
        Get("btnGet").SetClick(Leave);
    }

    void Leave()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        CloseSelf();
    }

    protected override void CloseBefore()
    {
        GameFrameEntry.GetModule<EffectModule>().Close(lightId);
        // However it is closed, the field takes touches again.
        FightControl.I.CharacterControlByUI<NewMapUI>(false);
        base.CloseBefore();
    }
}
