namespace Engine;

/// <summary>
/// Other games, their tables and tools know the name, and nothing in this program uses it: readers may skip it.
/// On a type it speaks for whatever of the type isn't used here.
/// </summary>
[AttributeUsage(AttributeTargets.All, Inherited = false)]
public sealed class KnownOutsideAttribute : Attribute
{
    public KnownOutsideAttribute() { }

    /// <summary>Who needs the type is for people to read.</summary>
    public KnownOutsideAttribute(string why) { }
}
