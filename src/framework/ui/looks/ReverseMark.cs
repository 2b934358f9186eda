namespace GameFramework;

/// <summary>A picture that shows only where the masks above it cover nothing.</summary>
public sealed class ReverseMark : Image
{
    protected override void AdjustClip(ref ClipRegion clip)
    {
        // A mask of its own makes it a plain picture.
        var isReversed = clip.HasInside && Get<Mask>() is not { IsEffectivelyEnabled: true };
        clip = isReversed ? new() { HasOutside = true, Outside = clip.Inside, OutsideRadius = clip.InsideRadius } : default;
    }
}
