/*
 * Shows a hero as locked or unlocked and lets the player choose it. Init must run first, because
 * it supplies the hero's ID and the owner that displays the details. A click goes through
 * SelectedHero, which ignores locked heroes.
 */
namespace Proj_rivo.Shop;

/// <summary>The card of a hero in the gallery.</summary>
public sealed class HeroInfoItem : BaseItem
{
    HerosDetailUI owner = null!;
    int heroId;

    /// <summary>
    /// A hero without a record counts as locked.
    /// </summary>
    bool IsUnlocked => GameModule.LocalData.dic_heroData.GetValueOrDefault(heroId) is { isUnlock: true };

    public void Init(int heroId, HerosDetailUI owner)
    {
        (this.heroId, this.owner) = (heroId, owner);
        var row = GameModule.Config.dicHero[heroId];
        Get<Image>("img_poster").SetSprite(row.iconName, row.spriteAtlasName);
        Get<Label>("textUnlock").Text = GameModule.Lang.GetFormat("HeroDetailUI.UnlockLevelText", row.unLockLevel);
        Refresh();
    }

    protected override void Awake() => Get<Button>("btnchoose").AddClick(() =>
    {
        if (IsUnlocked) GameModule.PlaySound(AudioDefine.button01);
        SelectedHero();
    });

    public override void Refresh()
    {
        Get("objUnLock").SetActive(IsUnlocked);
        Get("objLock").SetActive(!IsUnlocked);
    }

    /// <summary>Selects the hero and shows its details. Does nothing while the hero is locked.</summary>
    public void SelectedHero()
    {
        if (!IsUnlocked) return;
        owner.ShowHeroDetailInfo(heroId);
        Get("imgSelected").SetActive(true);
        GameControl.I.SelectedHero(heroId);
    }

    /// <summary>
    /// No method of this class calls this, so the mark from SelectedHero has to be removed from
    /// outside.
    /// </summary>
    public void UnSelectedHero() => Get("imgSelected").SetActive(false);
}
