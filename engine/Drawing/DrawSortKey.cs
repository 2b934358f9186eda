namespace Engine;

/// <summary>Sort key for the items of a draw list, made of numbers that can be compared quickly.</summary>
readonly record struct DrawSortKey(ulong Major, ulong Minor, int Index) : IComparable<DrawSortKey>
{
    const ulong Flat = 1;

    /// <summary>Group of all items on the layer "Default". They form one world, whose meshes hide everything behind them.</summary>
    public const ulong World = 0;

    public bool IsSolid => (Major & Flat) == 0;
    /// <summary>Number of the item's group. Meshes hide only items of their own group.</summary>
    public ulong Group => Major >> LayerAt == 0 ? World : Major >> 1;

    /// <summary>
    /// Returns the sort key of a mesh. Equal meshes with the same order become neighbours, so that one draw call can draw them.
    /// Meshes without a sorting order come before everything else.
    /// </summary>
    public static DrawSortKey CreateForMesh(in DrawOrder order, Mesh mesh, Material? material, int variant, int index)
    {
        var major = order is { Layer: 0, Order: 0 } ? 0 : GetMajorKey(order);
        var shape = (ulong)(uint)mesh.Number << 32 | (uint)(material?.Number ?? 0) << 2 | (uint)variant;
        return new(major, shape, index);
    }

    public static DrawSortKey CreateForFlat(in DrawOrder order, int index)
    {
        // The bits of non-negative floats have the same order as the floats. Inverting them puts far items first.
        var nearness = ~BitConverter.SingleToUInt32Bits(MathF.Max(0, order.Depth));
        return new(GetMajorKey(order) | Flat, (ulong)nearness << 32 | (uint)index, index);
    }

    // Bits of the major key, from the highest down: layer, order and number of the window, the item's own order, and whether it is flat.
    const int OrderAt = 1, OrderBits = 20, NumberAt = OrderAt + OrderBits, NumberBits = 12, WindowAt = NumberAt + NumberBits, LayerAt = WindowAt + OrderBits;

    /// <summary>Returns the major sort key, which contains everything of a drawing order except the depth.</summary>
    public static ulong GetMajorKey(in DrawOrder order) =>
        (ulong)order.Layer << LayerAt | GetOrderBits(order.Window.Order) << WindowAt
        | (ulong)Math.Min(order.Window.Number, (1 << NumberBits) - 1) << NumberAt | GetOrderBits(order.Order) << OrderAt;

    static ulong GetOrderBits(int order)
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
