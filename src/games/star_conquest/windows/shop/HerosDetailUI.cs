using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>The heroes and what they can do.</summary>
public sealed class HerosDetailUI : BaseUI
{
    readonly Dictionary<int, HeroInfoItem> heroItems = [];
    LocalDataManager localMgr = null!;
    /// <summary>0 before the first one is chosen.</summary>
    int selectedHeroId;
    SceneObject[] panels = [], buttons = [];

    public HerosDetailUI() => OpenAnim = EUIAnim.FadeIn;

    /// <summary>It has fully come.</summary>
    public bool LoadOver { get; private set; }

    protected override void InitializeComponent()
    {
        panels = [Get("objSkillDetail"), Get("objArmyDetail"), Get("objBuildingDetail")];
        buttons = [Get("imgSkillIcon"), Get("imgArmyIcon"), Get("imgBuildingIcon")];
    }

    protected override void Awake()
    {
        localMgr = GameModule.LocalData;
        BuildHeroList();
    }

    void BuildHeroList()
    {
        foreach (var item in heroItems.Values) item.Dispose();
        heroItems.Clear();
        var content = Get<ScrollView>("scvHeros").Content!;
        foreach (var id in localMgr.dic_heroData.Keys)
        {
            var item = new HeroInfoItem();
            item.Instantiate(Get("HeroInfoItem"), content);
            item.Init(id, this);
            heroItems[id] = item;
            if (selectedHeroId == 0) selectedHeroId = id;
        }
        Get("objComeSoon").Clone(content).MoveToEnd();
        ShowChosen();
    }

    void ShowChosen()
    {
        if (heroItems.TryGetValue(selectedHeroId, out var chosen)) chosen.SelectedHero();
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        foreach (var (button, panel) in buttons.Zip(panels)) button.SetClick(() => ShowPanel(panel));
        Get("imgClick").SetClick(() => ShowPanel(null));
        Get<Button>("btnClose").AddClick(() =>
        {
            GameModule.PlaySound(AudioDefine.button01);
            CloseSelf();
        });
        if (Get("objHeroInfo").IsOwnActive) Choose(panels[0]);
        LoadOver = true;
    }

    void ShowPanel(SceneObject? chosen)
    {
        if (chosen != null) GameModule.PlaySound(AudioDefine.popup);
        Choose(chosen);
    }

    void Choose(SceneObject? chosen)
    {
        foreach (var (button, panel) in buttons.Zip(panels))
        {
            panel.SetActive(panel == chosen);
            button.Find("Face/Chosen")!.SetActive(panel == chosen);
        }
    }

    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        if (visible) ShowChosen();
        else
        {
            GameControl.I.SelectedHero(0);
            ShowPanel(null);
        }
    }

    public override void Refresh()
    {
        foreach (var item in heroItems.Values) item.Refresh();
    }

    public void ShowHeroDetailInfo(int hero)
    {
        selectedHeroId = hero;
        foreach (var (id, item) in heroItems)
            if (id != hero) item.UnSelectedHero();
        Get("objHeroInfo").SetActive(heroItems.ContainsKey(hero));
        if (!heroItems.ContainsKey(hero))
        {
            ShowPanel(null);
            return;
        }
        var (row, items) = (GameModule.Config.dicHero[hero], GameModule.Config.dicGameItem);
        var tool = Array.Find(Tool.All, tool => tool.Id == row.skillId);
        Get<Image>("imgHero").SetSprite(row.iconName, row.spriteAtlasName);
        if (tool != null && items.TryGetValue((int)tool.Type, out var toolItem)) Get<Image>("objItemNum").SetSprite(toolItem.ItemIcon, UIAtlas.PublicIcon);
        Get("objItemNum").SetActive(tool != null);
        Get<Label>("textItemNum").Text = tool == null ? "" : localMgr.CountOf(tool).ToString();
        Show("Skill", HeroTexts.Title(hero, "Skill"), HeroTexts.Skill(hero));
        Show("Army", HeroTexts.Title(hero, "Hero"), HeroTexts.Army(hero));
        Show("Building", HeroTexts.Title(hero, "Tower"), HeroTexts.Tower(hero));

        void Show(string what, string name, string detail)
        {
            Get<Label>($"text{what}Name").Text = name;
            Get<Label>($"text{what}Detail").Text = detail;
        }
    }
}
