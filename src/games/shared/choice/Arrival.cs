namespace GameCollection;

/// <summary>Moves a widget into its position when the screen opens. It moves slightly too far and then back.</summary>
public sealed class Arrival : Component
{
    /// <summary>Start of the movement, relative to the final position of the widget.</summary>
    public Vector2 From { get; set; } = new(0, -480);
    public float Delay { get; set; }
    public float Seconds { get; set; } = 0.55f;

    protected override void OnCreated()
    {
        var area = Object.RectTransform!;
        var place = area.AnchoredPosition;
        area.AnchoredPosition = place + From;
        area.TweenPosition(place, Seconds).SetEase(Ease.BackOut).SetDelay(Delay);
    }
}
