using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>The collection.</summary>
public sealed class CharacterListUI : BaseUI, ISysBackKeyHandle
{
    const float PressedScale = 1.2f, PressTime = 0.2f;

    readonly List<CharacterItem> items = [];
    (CharacterType Type, SceneObject Object)[] tabs = [];
    SceneObject list = null!;
    CharacterType selected;

    public CharacterListUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIWindow, EUIAnim.FadeIn, EUIAnim.ScaleOut);

    protected override void InitializeComponent()
    {
        tabs =
        [
            (CharacterType.MovableAttacker, Get("objMoveCharacterType")),
            (CharacterType.UnMovableAttacker, Get("objUnMoveCharacterType")),
            (CharacterType.Assassin, Get("objAssassinCharacterType")),
        ];
        list = Get("scvCharacterList");
    }

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<CharacterListUI>(true);
        Get<Button>("btnClose").AddClick(CloseSelf);
        Select(CharacterType.MovableAttacker);
    }

    protected override void OpenLater()
    {
        foreach (var (type, tab) in tabs)
        {
            tab.AddClick(Select, type);
            tab.AddDown(() => tab.TweenScale(PressedScale, PressTime));
            tab.AddUp(() => tab.TweenScale(1, PressTime));
        }
    }

    void Select(CharacterType type)
    {
        if (type == selected) return;
        selected = type;
        foreach (var (tabType, tab) in tabs)
        {
            tab.Find("objShow")!.SetActive(tabType == type);
            tab.Find("objHide")!.SetActive(tabType != type);
        }
        var isLocked = type == CharacterType.Assassin && !ProcessControl.I.IsReachAssassin();
        Get("objTypeLocked").GetBelow<Label>(inactiveToo: true)!.Text = ProcessControl.I.GetAssassinTypeTip();
        Get("objTypeLocked").SetActive(isLocked);
        list.SetActive(!isLocked);
        if (!isLocked) Fill(type);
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
