using System.Numerics;

namespace Engine;

/// <summary>The one sun of the scene. Its numbers may be moved while the game runs.</summary>
public sealed class Sunlight : Component
{
    static readonly LiveList<Sunlight> all = new();

    /// <summary>From the ground towards the sun.</summary>
    public Vector3 Direction { get; set; } = Vector3.Normalize(new(0.5f, 1, -0.35f));
    public Colour Warm { get; set; } = new(1, 0.94f, 0.8f);
    public Colour Sky { get; set; } = new(0.62f, 0.72f, 1);
    public Colour Shade { get; set; } = new(0.42f, 0.36f, 0.55f);
    public bool Shadows { get; set; } = true;
    /// <summary>Half the width of the ground around the object on which shadows fall.</summary>
    public float ShadowRange { get; set; } = 8;

    /// <summary>The one that came last, where scenes overlap.</summary>
    internal static Sunlight? Current
    {
        get
        {
            for (var i = all.Count - 1; i >= 0; i--)
                if (all[i].IsEffectivelyEnabled) return all[i];
            return null;
        }
    }

    internal override void OnAttached() => all.Add(this);
}
