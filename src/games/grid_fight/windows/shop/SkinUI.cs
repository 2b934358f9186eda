/*
 * Shows a tab for each skin type and the skins of the chosen one. Awake creates the tabs and
 * passes the first to SelectPage, which also handles later clicks. SelectPage adjusts the number
 * of entries, and RefreshSkins fills them with rows. The refresh event runs RefreshSkins again
 * without changing that number.
 */
using CommonGameModule;
using ItemModule;

namespace Proj_serka.Shop;

/// <summary>The skin window. It has a page for each type of skins, and offers gold for a video. Nothing in this game opens it.</summary>
public sealed class SkinUI : BaseUI
{
    readonly Dictionary<int, PageItem> pages = [];
    readonly List<SkinItem> skins = [];
    int chosenType;

    public SkinUI() => UINode = EUINode.UIAlert;

    protected override void Awake()
    {
        Get<Button>("btnBack").AddClick(CloseSelf);
        Get<UIVideoBtn>("btnWatchAD").AddVideoPlayCallBack(static watched =>
        {
            if (!watched) return;
            ItemControl.I.AddItem(ItemConst.ItemId_Gold, SkinControl.I.skinADReward);
            LevelManager.SaveAll();
        });
        Listen(GlobalEventType.GoldChanged, ShowGold);
        Listen(GlobalEventType.Skin_SkinItemRefresh, RefreshSkins);
        foreach (var type in SkinControl.I.type_id_configMapping.Keys)
        {
            var page = new PageItem();
            page.Instantiate(Get("PageItem"), Get("pageLayout"));
            pages.Add(type, page);
            page.SetData(type, chosenType);
            page.onClick = SelectPage;
            if (pages.Count == 1) SelectPage(page);
        }
        Get<Label>("txtADReward").Text = SkinControl.I.skinADReward.ToString();
        ShowGold();
    }

    /// <summary>
    /// The unused parameter lets the method serve as an event listener as well as a plain call.
    /// </summary>
    void ShowGold(object?[]? args = null) => Get<Label>("texCoinNum").Text = GameStatisticsExpansion.GameValue(StatisticsEvent.GoldNumber).ToString();

    void SelectPage(PageItem chosen)
    {
        if (chosen.type == chosenType) return;
        chosenType = chosen.type;
        // Every tab stores the chosen type, so all of them need the new one, including the tab
        // that loses the choice.
        foreach (var (type, page) in pages) page.SetData(type, chosenType);
        var count = SkinControl.I.type_id_configMapping[chosenType].Count;
        // Entries are reused between types: going from 5 skins to 3 disposes of the last two and
        // refills the rest.
        while (skins.Count > count)
        {
            skins[^1].Dispose();
            skins.RemoveAt(skins.Count - 1);
        }
        while (skins.Count < count)
        {
            skins.Add(new());
            skins[^1].Instantiate(Get("SkinItem"), Get("skinContent"));
        }
        RefreshSkins();
    }

    void RefreshSkins(object?[]? args = null)
    {
        // The refresh event can come while no type with rows is chosen, and then there is nothing
        // to fill.
        if (!SkinControl.I.type_id_configMapping.TryGetValue(chosenType, out var rows)) return;
        // Zip stops at the shorter sequence. SelectPage has made the counts equal, so each row
        // gets an entry.
        foreach (var (item, row) in skins.Zip(rows.Values)) item.SetData(row);
    }

    public override void Dispose()
    {
        skins.Dispose();
        base.Dispose();
    }
}
