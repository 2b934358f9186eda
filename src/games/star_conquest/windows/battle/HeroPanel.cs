namespace Proj_rivo.Battle;

/// <summary>The cards of the heroes that the player can place on his towers before a battle. HeroControl follows the finger and moves them.</summary>
sealed class HeroPanel
{
    const int HeroCount = 5;

    readonly Dictionary<int, HeroDragbleItem> heroItems = [];
    readonly ScrollView? heroScroll;
    /// <summary>The card that was pressed last, or 0.</summary>
    int selectedHeroId;

    /// <param name="pattern">Template of the cards.</param>
    /// <param name="scvHerosContent">Parent of the cards.</param>
    /// <param name="objDragPanel">Parent of the card that follows the finger.</param>
    public HeroPanel(IUIoutlet pattern, SceneObject scvHerosContent, SceneObject objDragPanel)
    {
        heroScroll = scvHerosContent.Parent?.Parent?.Get<ScrollView>();
        for (var hero = 1; hero <= HeroCount; hero++)
        {
            if (GameModule.LocalData.dic_heroData.GetValueOrDefault(hero) is not { isUnlock: true }) continue;
            var card = heroItems[hero] = new();
            card.Instantiate(pattern, scvHerosContent);
            card.SetHero(hero, listensPress: true);
        }
        objdragItem.Instantiate(pattern, objDragPanel);
        objdragItem.gameObject.SetActive(false);
    }

    /// <summary>The copy of a card that follows the finger.</summary>
    public HeroDragbleItem objdragItem { get; } = new();

    public void SelectedHeroItem(int hero) => selectedHeroId = hero;

    /// <summary>Dims the cards of the heroes that are on a tower.</summary>
    public void RefreshHerosItem()
    {
        foreach (var card in heroItems.Values) card.OpenItem();
        foreach (var hero in HeroControl.I.GetExitedHerosId() ?? [])
            if (heroItems.TryGetValue(hero, out var card)) card.CloseItem();
    }

    /// <summary>Starts to drag the card of `hero`. 0 stands for the card that was pressed last.</summary>
    public void DragHeroItem(int hero)
    {
        GameModule.PlaySound(AudioDefine.button01);
        if (hero == 0) hero = selectedHeroId;
        if (HeroControl.I.slideDirection != HeroControl.Upwards || !heroItems.TryGetValue(hero, out var card) || !card.CanClickItem) return;
        card.BeginDragHeroItem();
        objdragItem.SetHero(hero, listensPress: false);
        objdragItem.gameObject.SetActive(true);
        objdragItem.SetPosition(Input.PointerPosition.X, Input.PointerPosition.Y);
        HeroControl.I.curDragHeroId = hero;
        if (heroScroll != null) heroScroll.IsHorizontal = false;
    }

    public void CancelDragHeroItem()
    {
        GameModule.PlaySound(AudioDefine.button01);
        objdragItem.gameObject.SetActive(false);
        if (heroScroll != null) heroScroll.IsHorizontal = true;
        selectedHeroId = 0;
    }

    /// <summary>Makes the card of a hero usable again, because he has returned to the panel.</summary>
    public void RestoreDragHeroItem(int hero) => heroItems.GetValueOrDefault(hero)?.CancelDragHeroItem();
}
