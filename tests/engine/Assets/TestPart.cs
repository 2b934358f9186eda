/*
 * Provides a component with one property for each kind of value the tests want to set from a
 * template or copy in a clone. TestParts registers it, and a game must be given that list before
 * templates can use "test-part".
 */
using System.Numerics;

namespace Tests.Packages;

/// <summary>
/// Templates write these in lower case with hyphens, such as 'very-good'.
/// </summary>
public enum Mood { Good, VeryGood }

public class TestPart : Component
{
    /// <summary>
    /// Runs for each part as it is created. It is shared by all parts, so a test that sets it must
    /// clear it.
    /// </summary>
    public static Action<TestPart>? WhenCreated;

    public float Number { get; set; }
    public string Text { get; set; } = "";
    public string[] Words { get; set; } = [];
    public Mood Mood { get; set; }
    public Vector3 Direction { get; set; }
    public Colour Colour { get; set; }
    public Mesh? Mesh { get; set; }
    public SceneObject? Partner { get; set; }
    public TestPart[] Friends { get; set; } = [];

    protected override void OnCreated() => WhenCreated?.Invoke(this);
}

public sealed class TestParts : IComponentList
{
    /// <summary>
    /// The names are the attributes in templates and appear in expected error messages, so renaming
    /// one breaks both.
    /// </summary>
    public void AddComponentTypes() =>
        ComponentTypes.Add<TestPart>("test-part")
            .WithRow("text", "Words", p => p.Text, (p, v) => p.Text = v)
            .With("number", p => p.Number, (p, v) => p.Number = v)
            .With("words", p => p.Words, (p, v) => p.Words = v)
            .With("mood", p => p.Mood, (p, v) => p.Mood = v)
            .With("direction", p => p.Direction, (p, v) => p.Direction = v)
            .With("colour", p => p.Colour, (p, v) => p.Colour = v)
            .With("mesh", p => p.Mesh, (p, v) => p.Mesh = v)
            .With("partner", p => p.Partner, (p, v) => p.Partner = v)
            .With("friends", p => p.Friends, (p, v) => p.Friends = v);
}
