using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }

/// <summary>A finger on the screen in the current frame. The delta is its movement since the last frame.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    /// <summary>Whether the touch began or ended in this frame.</summary>
    internal bool HasBegunOrEnded => Phase is TouchPhase.Began or TouchPhase.Ended or TouchPhase.Cancelled;
    internal bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
