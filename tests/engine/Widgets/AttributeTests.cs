/*
 * Sets each attribute of the named widget type in turn and compares all its attributes with the
 * expected values after each change. Another supplies a value that differs from the current one,
 * and a clone must finally have the same values as the changed component.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

public class AttributeTests
{
    /// <summary>
    /// Templates and clones transfer the state of widgets only through their attributes, so each attribute must return the value that
    /// was set and not affect the others.
    /// </summary>
    [Theory]
    [InlineData("canvas"), InlineData("canvas-scaler"), InlineData("canvas-group"), InlineData("mask"), InlineData("image"), InlineData("raw-image")]
    [InlineData("spotlight-overlay"), InlineData("shadow"), InlineData("outline"), InlineData("toggle"), InlineData("dropdown")]
    [InlineData("press-look"), InlineData("switch-look"), InlineData("scroll-view"), InlineData("recycling-list")]
    [InlineData("row-layout"), InlineData("grid-layout"), InlineData("size-fitter"), InlineData("aspect-fitter")]
    public void Each_widget_attribute_stores_its_value_without_changing_others(string name)
    {
        using var game = new HeadlessGame(new());
        Assert.True(ComponentTypes.TryGet(name, out var type));
        var component = new SceneObject("widget").Add(type.Type);
        // Starts with the defaults of the new component and is updated with each change, so a
        // setter that alters another attribute fails the check at once.
        var expected = type.Attributes.Values.ToDictionary(a => a, a => a.Get(component));
        foreach (var attribute in type.Attributes.Values)
        {
            // An attribute for which Another has no value stays at its default, but is still
            // compared.
            if (Another(attribute.ValueType, expected[attribute]) is not { } value) continue;
            attribute.SetValue(component, expected[attribute] = value);
            Assert.All(expected, e => Assert.Equal(e.Value, e.Key.Get(component)));
        }
        var copy = component.Object.Clone().Get(type.Type)!;
        Assert.All(expected, e => Assert.Equal(e.Value, e.Key.Get(copy)));
    }

    /// <summary>
    /// Chooses by the value's type at run time, so a null value gives null and is skipped. Halving
    /// turns 1 into 0.5 and keeps the sign; an enum changes between 0 and 1, since its other
    /// members aren't known here.
    /// </summary>
    static object? Another(Type type, object? value) => value switch
    {
        bool yes => !yes,
        float number => number == 0 ? 0.5f : number / 2,
        int number => number + 1,
        Vector2 vector => vector + new Vector2(0.25f, 0.5f),
        Vector4 vector => vector + new Vector4(1, 2, 3, 4),
        Colour colour => colour with { G = 0.5f },
        Enum one => Enum.ToObject(type, Convert.ToInt32(one) == 0 ? 1 : 0),
        string[] => new[] { "one", "two", "three" },
        string => "UITip",
        _ => null,
    };
}
