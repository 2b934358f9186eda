/*
 * Reads the placement attributes of a node in the constructor and applies them to a RectTransform
 * in PlaceWidget. The constructor reduces the anchor text to one Side for each axis. PlaceWidget
 * passes each axis, with its part of place, size and margins, through GetAnchorsAndOffsets and
 * sets the result.
 */
using System.Numerics;

namespace Engine;

/// <summary>Position and size of a widget in its parent, from the attributes "anchor", "place", "size", "margins" and "pivot".</summary>
sealed class WidgetPlacement
{
    /// <summary>
    /// Centre must stay the first value, because an axis that the anchor text doesn't mention keeps
    /// the default 0.
    /// </summary>
    enum Side { Centre, Low, High, Fill }

    readonly Side x, y;
    readonly Vector2 pivot, place;
    readonly Vector2? size;
    readonly Vector4 margins;

    /// <summary>Whether the template specifies any of these attributes.</summary>
    public bool IsSpecified { get; }

    public WidgetPlacement(NodeReader node)
    {
        // "fill-x top" gives the words "fill:x" and "top". If two words set the same axis, the
        // last one wins.
        var anchor = node.ReadAttributeOrDefault("anchor", "centre");
        // Split "bottom-left", but not "fill-x".
        foreach (var word in anchor.Replace("fill-", "fill:").Split([' ', '-']))
            switch (word)
            {
                case "centre": break;
                case "left": x = Side.Low; break;
                case "right": x = Side.High; break;
                case "bottom": y = Side.Low; break;
                case "top": y = Side.High; break;
                case "fill:x": x = Side.Fill; break;
                case "fill:y": y = Side.Fill; break;
                case "fill": x = y = Side.Fill; break;
                default: node.ReportError("anchor", $"'{anchor}' is not an anchor such as centre, top, bottom-left, fill or 'fill-x top'."); break;
            }
        place = node.ReadAttributeOrDefault("place", Vector2.Zero);
        size = node.ReadAttributeOrDefault<Vector2?>("size", null);
        margins = node.ReadAttributeOrDefault("margins", Vector4.Zero);
        pivot = node.ReadAttributeOrDefault("pivot", new Vector2(0.5f));
        IsSpecified = node.HasAttribute("anchor") || node.HasAttribute("place") || node.HasAttribute("size") || node.HasAttribute("margins")
            || node.HasAttribute("pivot");
        // One filled axis is enough for margins. They have no effect on the other axis.
        if (node.HasAttribute("margins") && x != Side.Fill && y != Side.Fill) node.ReportError("margins", "Margins need the anchor fill, fill-x or fill-y.");
        if (node.HasAttribute("place") && x == Side.Fill && y == Side.Fill) node.ReportError("place", "The anchor fill has margins, not a place.");
    }

    /// <summary>Sets the anchors and offsets of a widget. Without the attribute "size", it becomes as large as its sprite.</summary>
    public void PlaceWidget(RectTransform area)
    {
        // Without a size and a sprite, the widget keeps its present SizeDelta.
        var extent = size ?? area.Object.Get<Image>()?.Sprite?.Size ?? area.SizeDelta;
        // Margins are in the order left, bottom, right, top.
        var (lowX, highX, fromX, toX) = GetAnchorsAndOffsets(x, place.X, extent.X, margins.X, margins.Z);
        var (lowY, highY, fromY, toY) = GetAnchorsAndOffsets(y, place.Y, extent.Y, margins.Y, margins.W);
        area.Pivot = pivot;
        area.AnchorMin = new(lowX, lowY);
        area.AnchorMax = new(highX, highY);
        area.OffsetMin = new(fromX, fromY);
        area.OffsetMax = new(toX, toY);
    }

    /// <summary>
    /// Offsets count from the anchors, and a positive place moves the widget inwards from a low or
    /// high edge. With place 10 and size 100, Low gives 10 to 110, High -110 to -10 and Centre -40
    /// to 60. Fill ignores both.
    /// </summary>
    static (float Low, float High, float From, float To) GetAnchorsAndOffsets(Side side, float place, float size, float before, float after) => side switch
    {
        Side.Low => (0, 0, place, place + size),
        Side.High => (1, 1, -place - size, -place),
        Side.Fill => (0, 1, before, -after),
        _ => (0.5f, 0.5f, place - size / 2, place + size / 2),
    };
}
