using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>Presents a new map. The window's argument is the map's ID.</summary>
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
        Get<Button>("btnClose").AddClick(CloseWithSound);
        Get("btnGet").SetClick(CloseWithSound);
    }

    void CloseWithSound()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        CloseSelf();
    }

    protected override void CloseBefore()
    {
        GameModule.Effect.Close(lightId);
        // Unblock the touches on the field here, because this method runs whichever way the window is closed.
        FightControl.I.CharacterControlByUI<NewMapUI>(false);
        base.CloseBefore();
    }
}
