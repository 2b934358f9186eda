namespace GameCollection;

/// <summary>Lets a widget come in from aside, a little too far and back.</summary>
public sealed class Arrival : Component
{
    /// <summary>Where it comes from, seen from its place.</summary>
    public Vector2 From { get; set; } = new(0, -420);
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
