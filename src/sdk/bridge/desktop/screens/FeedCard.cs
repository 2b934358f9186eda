namespace KVNSDK;

/// <summary>The desktop's replacement for a feed advert: a card in the area that a window leaves free for it.</summary>
sealed class FeedCard : Component
{
    /// <summary>The advert status that makes a window leave room for picture and footer.</summary>
    public const int PictureAndFooter = 2;

    static SceneObject? shown;
    static int lastId;

    /// <summary>
    /// Shows a card and returns its ID, or -1 if that fails. Areas consist of left, top, width and height; `picture` and `footer` are
    /// relative to `area`.
    /// </summary>
    public static int ShowCard(int[]? area, int[]? picture, int[]? footer, int[]? titleColour)
    {
        shown?.Destroy();
        if (Assets.Find<Template>("Sdk/FeedCard") is not { } template) return -1;
        shown = template.Instantiate(active: false);
        shown.KeepAcrossScenes();
        var parts = shown.Get<Outlets>()!;
        Place("card", area);
        Place("picture", picture);
        Place("footer", footer);
        // Black is the default of games that haven't chosen a colour. Then the card keeps its own.
        if (titleColour is [var red, var green, var blue] && (red | green | blue) != 0)
            parts.Find("title")!.Get<Label>()!.Colour = new(red / 255f, green / 255f, blue / 255f);
        shown.Add<FeedCard>();
        shown.SetActive(true);
        return ++lastId;

        void Place(string name, int[]? place)
        {
            if (place is [var left, var top, var width, var height])
                parts.Find(name)!.RectTransform!.SetAnchorsAndOffsets(Vector2.UnitY, Vector2.UnitY, new(left, -top - height), new(left + width, -top));
        }
    }

    public static void RemoveCard(int id)
    {
        if (id == lastId) shown?.Destroy();
    }

    public static void SetVisible(int id, bool visible)
    {
        if (id == lastId && shown is { IsAlive: true }) shown.SetActive(visible);
    }

    protected override void OnCreated() => Screen.Resized += NotifyScreenResized;
    protected override void OnDestroyed() => Screen.Resized -= NotifyScreenResized;

    static void NotifyScreenResized() => NativeMessages.SendMessage("notifyScreenSizeChanged", $$"""{"width":{{Screen.Width}},"height":{{Screen.Height}}}""");
}
