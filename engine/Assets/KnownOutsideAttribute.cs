namespace Engine;

/// <summary>
/// Marks a type or member that other games, their tables or tools refer to by name, but that nothing in this program uses. Readers
/// can skip it. On a type, the mark applies to all members that aren't used here.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class KnownOutsideAttribute : Attribute
{
    public KnownOutsideAttribute() { }

    /// <summary>Also says which games need the type or member, or why it is kept. The text is only for human readers.</summary>
    public KnownOutsideAttribute(string why) { }
}
