/*
 * Fills a scroll list with one item per hero in the player's data and shows the skill, army and
 * building texts of the selected hero. Awake builds the items and takes the first hero as the
 * initial selection. ShowHeroDetailInfo records a chosen ID, deselects the other items and fills
 * in the details. The field `selectedHeroId` outlives hiding the window, so VisibleImp can select
 * the same hero again when the window is shown next.
 */
using Proj_rivo.Home;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>The gallery of all heroes, with descriptions of their abilities.</summary>
public sealed class HerosDetailUI : BaseUI
{
    readonly Dictionary<int, HeroInfoItem> heroItems = [];
    LocalDataManager localMgr = null!;
    /// <summary>ID of the selected hero, or 0 before a hero is selected.</summary>
    int selectedHeroId;
    SceneObject[] panels = [], buttons = [];

    public HerosDetailUI() => OpenAnim = EUIAnim.FadeIn;

    /// <summary>Whether the window has finished opening.</summary>
    public bool LoadOver { get; private set; }

    /// <summary>
    /// Both arrays must keep the same order, because Zip pairs them by index: the skill icon at
    /// index 0 opens the skill panel at index 0.
    /// </summary>
    protected override void InitializeComponent()
    {
        panels = [Get("objSkillDetail"), Get("objArmyDetail"), Get("objBuildingDetail")];
        buttons = [Get("imgSkillIcon"), Get("imgArmyIcon"), Get("imgBuildingIcon")];
    }

    protected override void Awake()
    {
        localMgr = GameModule.LocalData;
        Own(new BackKey(CloseWithSound));
        BuildHeroList();
    }

    void CloseWithSound()
    {
        GameModule.PlaySound(AudioDefine.button01);
        CloseSelf();
    }

    void BuildHeroList()
    {
        var content = Get<ScrollView>("scvHeros").Content!;
        foreach (var id in localMgr.dic_heroData.Keys)
        {
            var item = Own(new HeroInfoItem());
            item.Instantiate(Get("HeroInfoItem"), content);
            item.Init(id, this);
            heroItems[id] = item;
            // Only the first hero finds the ID still at 0, so the gallery starts with the first
            // key of the dictionary.
            if (selectedHeroId == 0) selectedHeroId = id;
        }
        // Added after the loop and moved to the end, so that it follows the last hero.
        Get("objComeSoon").Clone(content).MakeLastSibling();
        ShowSelectedHero();
    }

    void ShowSelectedHero()
    {
        // Does nothing if no item has the ID, for instance while it is 0 because the hero
        // dictionary is empty.
        if (heroItems.TryGetValue(selectedHeroId, out var chosen)) chosen.SelectedHero();
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        foreach (var (button, panel) in buttons.Zip(panels))
            button.SetClick(() =>
            {
                GameModule.PlaySound(AudioDefine.popup);
                SelectPanel(panel);
            });
        Get("imgClick").SetClick(() => SelectPanel(null));
        Get<Button>("btnClose").AddClick(CloseWithSound);
        LoadOver = true;
    }

    /// <summary>Shows this panel with details and hides the others. Hides all if it is null.</summary>
    void SelectPanel(SceneObject? chosen)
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
        if (visible) ShowSelectedHero();
        else
        {
            GameControl.I.SelectedHero(0);
            // With the panels closed, the next call of ShowHeroDetailInfo starts with the skill
            // panel again.
            SelectPanel(null);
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
        // An ID without an item leaves the hero info hidden. The method must stop here, because
        // the lookup in dicHero below throws for a missing key.
        if (!heroItems.ContainsKey(hero))
        {
            SelectPanel(null);
            return;
        }
        var (row, items) = (GameModule.Config.dicHero[hero], GameModule.Config.dicGameItem);
        // Null if no tool has the ID in the hero's row. The tool image is then hidden and its
        // count left empty.
        var tool = Array.Find(Tool.All, tool => tool.Id == row.skillId);
        Get<Image>("imgHero").SetSprite(row.iconName, row.spriteAtlasName);
        if (tool != null && items.TryGetValue((int)tool.Type, out var toolItem)) Get<Image>("objItemNum").SetSprite(toolItem.ItemIcon, UIAtlas.PublicIcon);
        Get("objItemNum").SetActive(tool != null);
        Get<Label>("textItemNum").Text = tool == null ? "" : localMgr.GetToolCount(tool).ToString();
        Show("Skill", HeroTexts.GetSectionTitle(hero, "Skill"), HeroTexts.GetSkillText(hero));
        // Label names and section keys differ: the army labels take the "Hero" title, and the
        // building labels take the "Tower" title.
        Show("Army", HeroTexts.GetSectionTitle(hero, "Hero"), HeroTexts.GetArmyText(hero));
        Show("Building", HeroTexts.GetSectionTitle(hero, "Tower"), HeroTexts.GetTowerText(hero));
        // A panel that is already open stays open when the player moves on to another hero, and
        // only its texts change.
        if (!Array.Exists(panels, static panel => panel.IsOwnActive)) SelectPanel(panels[0]);

        // Builds the label names from `what`: "Skill" fills textSkillName and textSkillDetail.
        void Show(string what, string name, string detail)
        {
            Get<Label>($"text{what}Name").Text = name;
            Get<Label>($"text{what}Detail").Text = detail;
        }
    }
}
