namespace Gallery;

/// <summary>Page with coins that the player can drag into a chest.</summary>
public sealed class CoinsUI : PageUI;

/// <summary>A coin that follows the finger while it is dragged. Moves back to its start unless it is dropped on the chest.</summary>
public sealed class Coin : Component, IDragBegin, IDrag, IDragEnd
{
    Vector2 home;

    public void OnDragBegin(PointerEvent pointer)
    {
        home = Object.RectTransform!.AnchoredPosition;
        Object.MakeLastSibling();
        // Make the coin untouchable, so that the widget below it receives the drop.
        Get<Image>()!.IsTouchable = false;
        Object.TweenScale(1.2f, 0.1f);
    }

    public void OnDrag(PointerEvent pointer)
    {
        var parent = Object.Parent!.RectTransform!;
        Object.RectTransform!.AnchoredPosition = parent.FromScreen(pointer.Position) - (parent.Min + parent.Max) / 2;
    }

    public void OnDragEnd(PointerEvent pointer)
    {
        Get<Image>()!.IsTouchable = true;
        Object.TweenScale(1, 0.15f);
        Object.RectTransform!.TweenPosition(home, 0.3f).SetEase(Ease.BackOut);
    }
}

public sealed class Chest : Component, IDrop
{
    int coins;

    public Label? Count { get; set; }

    public void OnDrop(PointerEvent pointer)
    {
        pointer.Dragged!.SetActive(false);
        Count!.SetFormattedText($"{++coins}");
        HomeUI.ShowMessage($"{pointer.Dragged.Name} is home");
    }
}
