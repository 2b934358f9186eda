using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>The collection.</summary>
public sealed class CharacterListUI : BaseUI, ISysBackKeyHandle
{
    const float PressedScale = 1.2f, PressTime = 0.2f;

    readonly List<CharacterItem> items = [];
    (CharacterFamily Family, SceneObject Object)[] tabs = [];
    SceneObject list = null!, typeLocked = null!;
    CharacterFamily? selected;

    public CharacterListUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.FadeIn, EUIAnim.ScaleOut);

    protected override void InitializeComponent()
    {
        tabs = [.. CharacterFamily.All.Select(family => (family, Get(family.Tab)))];
        (list, typeLocked) = (Get("scvCharacterList"), Get("objTypeLocked"));
    }

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<CharacterListUI>(true);
        Get<Button>("btnClose").AddClick(CloseSelf);
        Select(tabs[0].Family);
    }

    protected override void OpenLater()
    {
        foreach (var (family, tab) in tabs)
        {
            tab.SetClick(() => OnTab(family));
            tab.AddDown(() => tab.TweenScale(PressedScale, PressTime));
            tab.AddUp(() => tab.TweenScale(1, PressTime));
        }
    }

    void OnTab(CharacterFamily family)
    {
        if (family != selected) AudioDefine.PlayAudio(AudioDefine.ui_tab);
        Select(family);
    }

    void Select(CharacterFamily family)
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
        if (isOpen) Fill(family.Type);
        else ShowLock(family);
    }

    void ShowLock(CharacterFamily family)
    {
        typeLocked.GetInDescendants<Label>(inactiveToo: true)!.Text = family.LockTip();
        var first = ConfigMgr.Instance.dicCharacter[FightConst.GetOriginalCharacterId(family.Type)];
        typeLocked.GetInDescendants<Image>(inactiveToo: true)!.SetSprite(first.lockedIcon, UIAtlas.Character);
    }

    void Fill(CharacterType type)
    {
        items.Dispose();
        var view = list.Get<ScrollView>()!;
        foreach (var row in ConfigMgr.Instance.dicCharacter.Values)
        {
            if (row.type != (int)type) continue;
            var item = new CharacterItem();
            item.Instantiate(Get("CharacterItem"), view.Content!);
            item.SetDate(row);
            items.Add(item);
        }
        view.Position = Vector2.One;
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
