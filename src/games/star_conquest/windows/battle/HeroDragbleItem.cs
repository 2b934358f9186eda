namespace Proj_rivo.Battle;

/// <summary>The card of a hero that can be dragged onto a tower. It is dimmed while the hero is being dragged or stands on a tower.</summary>
public sealed class HeroDragbleItem : BaseItem
{
    const float LargestScale = 1.2f, DimmedAlpha = 0.5f;
    /// <summary>Height of the pointer above the panel's origin at which the card has shrunk to half its size, in canvas units.</summary>
    const float shrinkHeight = 300;

    readonly Proj_peloPlayUI? ownerWindow = GameModule.UI.GetUI<Proj_peloPlayUI>();
    Image frameImage = null!, imgIcon = null!;
    int heroId;

    public bool CanClickItem { get; private set; } = true;

    protected override void InitializeComponent()
    {
        frameImage = gameObject.Children[0].Get<Image>()!;
        imgIcon = Get<Image>("imgIcon");
    }

    public void SetHero(int hero, bool listensPress)
    {
        if (listensPress) gameObject.AddDown(OnPressed);
        heroId = hero;
        if (GameModule.Config.dicHero.GetValueOrDefault(hero) is { } row) imgIcon.SetSprite(row.iconName, row.spriteAtlasName);
    }

    void OnPressed() => ownerWindow?.SelectedHeroItem(heroId);

    /// <summary>Lets the player drag the card.</summary>
    public void OpenItem() => SetClickable(true);

    /// <summary>Dims the card, which can't be dragged then.</summary>
    public void CloseItem()
    {
        if (CanClickItem) SetClickable(false);
    }

    void SetClickable(bool free)
    {
        CanClickItem = free;
        frameImage.SetAlpha(free ? 1 : DimmedAlpha);
        imgIcon.SetAlpha(free ? 1 : DimmedAlpha);
    }

    public void BeginDragHeroItem() => CloseItem();
    public void CancelDragHeroItem() => OpenItem();

    /// <summary>Moves the card to a screen position. The card shrinks on its way up, until it has the size of the heroes on the towers.</summary>
    public void SetPosition(float x, float y)
    {
        if (gameObject.Parent?.RectTransform is not { } panel) return;
        var place = panel.FromScreen(new(x, y), GameModule.UI.UICamera);
        var height = place.Y;
        var scale = height <= shrinkHeight / 2 ? 1 : height <= shrinkHeight ? 1.5f - height / shrinkHeight : 0.5f;
        gameObject.LocalScale = new(LargestScale * scale);
        gameObject.RectTransform!.AnchoredPosition = place;
    }
}
