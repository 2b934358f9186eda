namespace Engine;

/// <summary>
/// What a picture shows for the first time must be brought to the graphics card, which takes as long as many frames.
/// So a scene's first picture is drawn beforehand on a single pixel, a bit in each frame, until all of it is there.
/// </summary>
sealed class RenderWarmUp(Func<bool> isLate)
{
    int done, at;
    bool hasBegun, mustWork;

    /// <summary>Something had to be left for another frame.</summary>
    public bool IsIncomplete { get; private set; }

    /// <summary>In each frame. To find out what there is may be enough for the first one; the others do at least one piece.</summary>
    public void Begin()
    {
        (at, mustWork, IsIncomplete) = (0, hasBegun, false);
        hasBegun = true;
    }

    /// <summary>Whether the next piece is left out now: it has had its turn, or waits for it.</summary>
    public bool ShouldSkip()
    {
        if (at++ < done) return true;
        if (IsIncomplete |= !mustWork && isLate()) return true;
        done++;
        mustWork = false;
        return false;
    }
}
