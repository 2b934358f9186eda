using System.Numerics;

namespace Engine;

/// <summary>
/// A small fountain of flat pieces: dust, sparks, coins, confetti. Plays when it becomes active. Ranges are
/// the least and the most; each piece takes a number between. Lists run through a piece's life in even steps.
/// </summary>
public sealed partial class ParticleView : Renderer
{
    /// <summary>What the pieces show; none is the plain <see cref="Shape"/>.</summary>
    public Sprite? Sprite { get; set; }
    public PieceShape Shape { get; set; }

    /// <summary>Pieces that come in a second.</summary>
    public float Rate { get; set; }
    /// <summary>Times and the pieces that come then at once: "0 20, 0.3 10".</summary>
    public Vector2[] Bursts { get; set; } = [];
    /// <summary>Seconds before the first piece.</summary>
    public float Delay { get; set; }
    /// <summary>Seconds for which pieces come, or of one round when it loops.</summary>
    public float Duration { get; set; } = 1;
    public bool Loops { get; set; }
    /// <summary>Plays on while the game time stands still.</summary>
    public bool IsUnscaled { get; set; }
    /// <summary>Pieces stay where they are when the object moves.</summary>
    public bool LeavesBehind { get; set; }

    /// <summary>Seconds that a piece lasts.</summary>
    public Vector2 Life { get; set; } = Vector2.One;
    /// <summary>Half the size of the box in which pieces begin.</summary>
    public Vector3 From { get; set; }
    public Vector2 Speed { get; set; } = Vector2.One;
    /// <summary>Degrees by which ways stray from the object's upright axis; 180 goes everywhere.</summary>
    public float Spread { get; set; } = 180;
    /// <summary>Downwards; below 0 pieces rise.</summary>
    public float Gravity { get; set; }
    /// <summary>How fast pieces lose their speed.</summary>
    public float Drag { get; set; }

    public Vector2 Size { get; set; } = new(0.1f);
    public float[] Sizes { get; set; } = [];
    /// <summary>Each piece takes one of them.</summary>
    public Colour[] Tints { get; set; } = [];
    public Colour[] Colours { get; set; } = [];

    /// <summary>Degrees by which pieces are turned at first, either way.</summary>
    public float Tilt { get; set; }
    /// <summary>Degrees in a second, either way.</summary>
    public Vector2 Spin { get; set; }
    /// <summary>Tumbles in a second, as falling paper.</summary>
    public float Flutter { get; set; }
    /// <summary>Seconds of its way by which a piece is drawn out, as a spark.</summary>
    public float Stretch { get; set; }
    /// <summary>Pieces lie on the ground instead of facing the camera.</summary>
    public bool IsFlat { get; set; }
}
