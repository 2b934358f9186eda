using System.Numerics;

namespace Engine;

public enum TouchPhase { Began, Moved, Still, Ended, Cancelled }

/// <summary>A finger in the running frame; the delta is its way since the last frame.</summary>
public readonly record struct Touch(int Id, TouchPhase Phase, Vector2 Position, Vector2 Delta)
{
    /// <summary>The finger came or went in this frame.</summary>
    internal bool HasTurned => Phase is TouchPhase.Began or TouchPhase.Ended or TouchPhase.Cancelled;
    internal bool IsOver => Phase is TouchPhase.Ended or TouchPhase.Cancelled;
}
