namespace Tests.Framework.Ui;

/// <summary>Checks that all buttons and texts below an object fit on the screen and don't overlap.</summary>
static class RoomFit
{
    const float Tolerance = 2;

    public static IEnumerable<string> Faults(SceneObject branch)
    {
        var screen = branch.GetInAncestors<Canvas>()!.Root.Object.RectTransform!;
        var buttons = branch.GetAllInBranch<Selectable>().FindAll(static button => !IsScrolledOrMasked(button.Object))
            .ConvertAll(static button => button.Object.RectTransform!);
        // Ignore labels that are completely off the screen: they belong to figures on the field and move with them.
        var labels = from label in branch.GetAllInBranch<Label>()
                     where label.Text.Length > 0 && !IsScrolledOrMasked(label.Object) && GetOverlap(label.RectTransform, screen) > 0
                     select label.RectTransform;
        foreach (var area in buttons.Concat(labels))
            if (GetOverhang(area, screen) is > Tolerance and var more) yield return $"{GetName(area)} extends {more:0} beyond the screen";

        foreach (var group in branch.GetAllInBranch<LayoutGroup>())
            foreach (var child in group.Object.Children)
                if (child is { IsActive: true, RectTransform: { } area } && child.Get<LayoutIgnore>() == null
                    && GetOverhang(area, group.Object.RectTransform!) is > Tolerance and var more)
                    yield return $"{GetName(area)} extends {more:0} beyond its layout group";

        foreach (var (i, area) in buttons.Index())
            foreach (var other in buttons.Take(i))
                if (!IsDescendant(area, other) && GetOverlap(area, other) > Tolerance) yield return $"{GetName(area)} overlaps {GetName(other)}";
    }

    static string GetName(RectTransform area) => $"{area.Object.Parent?.Name}/{area.Object.Name}";

    /// <summary>Whether an object is inside a scroll view or mask. It may then be partly hidden until the player scrolls to it.</summary>
    static bool IsScrolledOrMasked(SceneObject part) => part.GetInAncestors<ScrollView>() != null || part.GetInAncestors<Mask>() != null;

    static bool IsDescendant(RectTransform part, RectTransform whole)
    {
        for (var at = part.Object.Parent; at != null; at = at.Parent)
            if (at == whole.Object) return true;
        return false;
    }

    static float GetOverhang(RectTransform area, RectTransform frame)
    {
        var (bounds, min, max) = (area.BoundsIn(frame), frame.Min, frame.Max);
        return new[] { min.X - bounds.X, min.Y - bounds.Y, bounds.Z - max.X, bounds.W - max.Y }.Max();
    }

    static float GetOverlap(RectTransform area, RectTransform other)
    {
        var (bounds, min, max) = (area.BoundsIn(other), other.Min, other.Max);
        return new[] { bounds.Z - min.X, max.X - bounds.X, bounds.W - min.Y, max.Y - bounds.Y }.Min();
    }
}
