using System.Numerics;

namespace Engine;

/// <summary>The sun of a scene. Its properties can be changed while the game runs.</summary>
public sealed class Sunlight : Component
{
    static readonly LiveList<Sunlight> all = new();

    /// <summary>Direction from the ground towards the sun.</summary>
    public Vector3 Direction { get; set; } = Vector3.Normalize(new(0.5f, 1, -0.35f));
    public Colour Warm { get; set; } = new(1, 0.94f, 0.8f);
    public Colour Sky { get; set; } = new(0.62f, 0.72f, 1);
    public Colour Shade { get; set; } = new(0.42f, 0.36f, 0.55f);
    public bool Shadows { get; set; } = true;
    /// <summary>Half the width of the area around the object in which shadows are drawn, in units.</summary>
    public float ShadowRange { get; set; } = 8;

    /// <summary>The enabled sun that was added last, or null. While one scene replaces another, there can be two.</summary>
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
