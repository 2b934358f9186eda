/*
 * Presents one hero with texts from HeroTexts. Closing the window, by button or back key, asks
 * HeroControl for the next new hero, so several announcements can follow one another.
 */
using Proj_rivo.Home;

namespace Proj_rivo.Shop;

/// <summary>Announces a newly unlocked hero, whose ID is the window's first argument.</summary>
public sealed class HeroUnlockUI : BaseUI
{
    public HeroUnlockUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    protected override void Awake()
    {
        Get<Button>("btnClose").AddClick(CloseAndShowNextHero);
        Own(new BackKey(CloseAndShowNextHero));
        // Without an ID, close before any sound or text.
        if (GetArg<int?>(0) is not { } hero)
        {
            CloseSelf();
            return;
        }
        GameModule.PlaySound(AudioDefine.unlockSkin);
        // Clear the flag when the hero is shown, not on closing.
        if (GameModule.LocalData.dic_heroData.GetValueOrDefault(hero) is { } record) record.isNew = false;
        Get<Label>("textUnlockInfo").Text = GameModule.Lang.Get($"HeroUnlockUI.UnlockHero{hero}");
        // HeroTexts returns an empty text if the hero's table row is missing.
        Get<Label>("textSkillDetail").Text = HeroTexts.GetSkillText(hero);
        Get<Label>("textHeroDetail").Text = HeroTexts.GetArmyText(hero);
        Get<Label>("textTowerDetail").Text = HeroTexts.GetTowerText(hero);
        Get<Image>("imgBg").SetTexturesSprite($"HeroUnlockUI/beijing0{hero}");
    }

    void CloseAndShowNextHero()
    {
        GameModule.PlaySound(AudioDefine.button01);
        CloseSelf();
        HeroControl.ShowNextNewHero();
    }
}
