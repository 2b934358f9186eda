namespace Engine;

/// <summary>
/// Marks a member that nothing in this program uses, but that other games, their tables or tools need. Readers can skip it. In a marked type, this
/// is true of at least three quarters of the members, so readers can skip the type as a whole.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class KnownOutsideAttribute : Attribute
{
    public KnownOutsideAttribute() { }

    /// <summary>Also says which games need the type or member, or why it is kept. The text is only for human readers.</summary>
    public KnownOutsideAttribute(string why) { }
}
