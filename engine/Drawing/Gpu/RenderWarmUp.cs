namespace Engine;

/// <summary>
/// Spreads the first drawing of a scene over several frames. Everything new must be uploaded to the graphics card, which takes longer
/// than one frame. So the scene is first drawn to a single pixel, a few parts per frame, until everything is uploaded.
/// </summary>
sealed class RenderWarmUp(Func<bool> isLate)
{
    int doneCount, index;
    bool hasBegun, mustWork;

    /// <summary>Whether this frame left parts of the scene to be drawn in a later one.</summary>
    public bool IsIncomplete { get; private set; }

    /// <summary>
    /// Begins a frame of the warm-up. In the first frame, collecting the parts may already take all the time. Every later frame draws
    /// one part or more.
    /// </summary>
    public void BeginFrame()
    {
        (index, mustWork, IsIncomplete) = (0, hasBegun, false);
        hasBegun = true;
    }

    /// <summary>Returns whether to skip the next part in this frame, because it was already drawn or must wait for a later frame.</summary>
    public bool TrySkipNextPart()
    {
        if (index++ < doneCount) return true;
        IsIncomplete |= !mustWork && isLate();
        if (IsIncomplete) return true;
        doneCount++;
        mustWork = false;
        return false;
    }
}
