namespace GameFramework;

/// <summary>An image that is drawn only outside the masks of its parents, not inside them.</summary>
[KnownOutside("For templates of other games.")]
public sealed class ReverseMark : Image
{
    protected override void AdjustOwnClip(ref ClipRegion clip)
    {
        // With a mask on the same object, the image is drawn without any clipping.
        var isReversed = clip.HasInside && Get<Mask>() is not { IsEffectivelyEnabled: true };
        clip = isReversed ? new() { HasOutside = true, Outside = clip.Inside, OutsideRadius = clip.InsideRadius } : default;
    }
}
