using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>An entry of the collection. Shows a fighter, or only his silhouette if the player has never owned him.</summary>
public sealed class CharacterItem : BaseItem
{
    public int CharacterId { get; private set; }

    public void SetDate(CharacterConfig row)
    {
        CharacterId = row.id;
        var isMet = FightManager.Instance.CheckCharacterUnlock(row.id);
        Get("objUnlock").SetActive(isMet);
        Get("objLocked").SetActive(!isMet);
        if (!isMet)
        {
            Get<Image>("imgLockedIcon").SetSprite(row.lockedIcon, UIAtlas.Character);
            return;
        }
        Get<Image>("imgUnlockIcon").SetSprite(row.unlockIcon, UIAtlas.Character);
        Get<Label>("textName").Text = row.name.Value;
        Get<Label>("textAttack").Text = row.attack.ToString();
        Get<Label>("textHP").Text = row.HP.ToString();
        Get<Label>("textStar").Text = row.stars.ToString();
    }
}
