namespace Proj_rivo;

/// <summary>Stores a position beside a tower.</summary>
[KnownOutside("For templates of other games.")]
public sealed class SupportEvent : Component
{
    public Vector3 place = new(0.85f, 0.27f, 4.6f);
}
