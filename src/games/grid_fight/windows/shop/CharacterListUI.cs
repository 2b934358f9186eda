/*
 * Shows one family of fighters at a time, with a tab for each family. Awake selects the first tab,
 * and later clicks reach SelectFamily through OnTabClicked. SelectFamily updates the tabs and then
 * shows either the fighters, built anew from the config table, or a lock tip with a silhouette.
 * Awake and Dispose make a pair of CharacterControlByUI calls, true and then false, under this
 * window's type.
 */
using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>The collection, a window that shows the fighters of each type.</summary>
public sealed class CharacterListUI : BaseUI, ISysBackKeyHandle
{
    const float PressedScale = 1.2f, PressTime = 0.2f;

    readonly List<CharacterItem> items = [];
    (CharacterFamily Family, SceneObject Object)[] tabs = [];
    SceneObject list = null!, typeLocked = null!;
    Label textHint = null!;
    /// <summary>
    /// Null until Awake selects the first family, so that SelectFamily doesn't take that first call
    /// for a repeat and return early.
    /// </summary>
    CharacterFamily? selected;

    public CharacterListUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.FadeIn, EUIAnim.ScaleOut);

    protected override void InitializeComponent()
    {
        tabs = [.. CharacterFamily.All.Select(family => (family, Get(family.Tab)))];
        (list, typeLocked, textHint) = (Get("scvCharacterList"), Get("objTypeLocked"), Get<Label>("textHint"));
    }

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<CharacterListUI>(true);
        Get<Button>("btnClose").AddClick(CloseSelf);
        SelectFamily(tabs[0].Family);
    }

    protected override void OpenLater()
    {
        foreach (var (family, tab) in tabs)
        {
            tab.SetClick(() => OnTabClicked(family));
            tab.AddDown(() => tab.TweenScale(PressedScale, PressTime));
            tab.AddUp(() => tab.TweenScale(1, PressTime));
        }
    }

    void OnTabClicked(CharacterFamily family)
    {
        // Compare before calling SelectFamily, which overwrites the selected family. A click on
        // the current tab stays silent.
        if (family != selected) AudioDefine.PlayAudio(AudioDefine.ui_tab);
        SelectFamily(family);
    }

    void SelectFamily(CharacterFamily family)
    {
        if (family == selected) return;
        selected = family;
        foreach (var (other, tab) in tabs)
        {
            tab.Find("objShow")!.SetActive(other == family);
            tab.Find("objHide")!.SetActive(other != family);
        }
        var isOpen = family.IsOpen();
        typeLocked.SetActive(!isOpen);
        list.SetActive(isOpen);
        // Only ShowFighters writes the hint, so a locked family would otherwise show the text of
        // the family before it.
        textHint.Object.SetActive(isOpen);
        if (isOpen) ShowFighters(family.Type);
        else ShowLockedFamily(family);
    }

    void ShowLockedFamily(CharacterFamily family)
    {
        // The search includes inactive objects, so it doesn't depend on what is visible within the
        // panel.
        typeLocked.GetInDescendants<Label>(inactiveToo: true)!.Text = family.LockTip();
        var first = ConfigMgr.Instance.dicCharacter[FightConst.GetOriginalCharacterId(family.Type)];
        typeLocked.GetInDescendants<Image>(inactiveToo: true)!.SetSprite(first.lockedIcon, UIAtlas.Character);
    }

    void ShowFighters(CharacterType type)
    {
        // The list must be empty after this, because the check below would otherwise also count
        // the fighters of the previous family.
        items.Dispose();
        var view = list.Get<ScrollView>()!;
        foreach (var row in ConfigMgr.Instance.dicCharacter.Values)
        {
            // The table holds the fighters of all families, in one dictionary keyed by ID.
            if (row.type != (int)type) continue;
            var item = new CharacterItem();
            item.Instantiate(Get("CharacterItem"), view.Content!);
            item.SetDate(row);
            items.Add(item);
        }
        view.Position = Vector2.One;
        // TrueForAll is also true for an empty list, so a family without rows gets the "AllMet"
        // text.
        var areAllMet = items.TrueForAll(static item => FightManager.Instance.CheckCharacterUnlock(item.CharacterId));
        textHint.Text = GameModule.Lang.Get(areAllMet ? "CharacterListUI.AllMet" : "CharacterListUI.Hint");
    }

    public void OnSysBackkeyClick() => CloseSelf();

    public override void Dispose()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        items.Dispose();
        base.Dispose();
        FightControl.I.CharacterControlByUI<CharacterListUI>(false);
    }
}
