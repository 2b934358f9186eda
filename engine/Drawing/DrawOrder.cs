namespace Engine;

/// <summary>
/// Position of an item in the drawing order. Items are sorted by layer, window, order and depth (far ones first), then in the order
/// in which they were added.
/// </summary>
public readonly record struct DrawOrder(int Layer, int Order, float Depth = 0)
{
    internal WindowPlace Window { get; private init; } = new(Layer, Order, 0);

    /// <summary>
    /// Returns this order with the item sorted as part of <paramref name="window"/>. Returns it unchanged if there is no window, or if the window is on another
    /// layer.
    /// </summary>
    internal DrawOrder WithWindowPlace(in WindowPlace window) => window.Number > 0 && window.Layer == Layer ? this with { Window = window } : this;
}

/// <summary>
/// Position of a window in the drawing order. All items in a window are sorted together, by the window's order and then by its
/// number. Numbers begin at 1; 0 means that an item isn't in a window.
/// </summary>
readonly record struct WindowPlace(int Layer, int Order, int Number);
