namespace Engine;

/// <summary>Where something comes in the picture, as numbers that compare fast.</summary>
readonly record struct DrawSortKey(ulong Major, ulong Minor, int Index) : IComparable<DrawSortKey>
{
    const ulong Flat = 1;

    /// <summary>Whatever lies on the layer "Default" is one world, whose solids hide everything behind them.</summary>
    public const ulong World = 0;

    public bool IsSolid => (Major & Flat) == 0;
    /// <summary>Things of one group share the depth of their solids.</summary>
    public ulong Group => Major >> LayerAt == 0 ? World : Major >> 1;

    /// <summary>Equal solids of one order lie side by side. Those without any wish are the first of all.</summary>
    public static DrawSortKey OfSolid(in DrawOrder order, Mesh mesh, Material? material, int variant, int index)
    {
        var major = order is { Layer: 0, Order: 0 } ? 0 : MajorOf(order);
        var shape = (ulong)(uint)mesh.Number << 32 | (uint)(material?.Number ?? 0) << 2 | (uint)variant;
        return new(major, shape, index);
    }

    public static DrawSortKey OfFlat(in DrawOrder order, int index)
    {
        // The bits of floats from 0 up compare like the floats; turned around, the far come first.
        var nearness = ~BitConverter.SingleToUInt32Bits(MathF.Max(0, order.Depth));
        return new(MajorOf(order) | Flat, (ulong)nearness << 32 | (uint)index, index);
    }

    // From the highest bits down: layer, order and number of the window, order, flat or solid.
    const int OrderAt = 1, OrderBits = 20, NumberAt = OrderAt + OrderBits, NumberBits = 12, WindowAt = NumberAt + NumberBits, LayerAt = WindowAt + OrderBits;

    /// <summary>All of an order but its depth.</summary>
    public static ulong MajorOf(in DrawOrder order) =>
        (ulong)order.Layer << LayerAt | BitsOf(order.Window.Order) << WindowAt
        | (ulong)Math.Min(order.Window.Number, (1 << NumberBits) - 1) << NumberAt | BitsOf(order.Order) << OrderAt;

    static ulong BitsOf(int order)
    {
        const int half = 1 << OrderBits - 1;
        return (ulong)(Math.Clamp(order, -half, half - 1) + half);
    }

    public int CompareTo(DrawSortKey other)
    {
        var major = Major.CompareTo(other.Major);
        return major != 0 ? major : Minor.CompareTo(other.Minor);
    }
}
