namespace Tests.Framework.Ui;

/// <summary>Whether there is room for all that players press and read in a branch of widgets.</summary>
static class RoomFit
{
    const float Tolerance = 2;

    public static IEnumerable<string> Faults(SceneObject branch)
    {
        var screen = branch.GetAbove<Canvas>()!.Root.Object.Area!;
        var buttons = branch.GetAllBelow<Selectable>().FindAll(static button => !Waits(button.Object)).ConvertAll(static button => button.Object.Area!);
        // What belongs to somebody on the field goes with him, also out of sight.
        var labels = from label in branch.GetAllBelow<Label>()
                     where label.Text.Length > 0 && !Waits(label.Object) && Overlap(label.Area, screen) > 0
                     select label.Area;
        foreach (var area in buttons.Concat(labels))
            if (SticksOut(area, screen) is > Tolerance and var more) yield return $"{NameOf(area)} wants {more:0} more on the screen";

        foreach (var group in branch.GetAllBelow<LayoutGroup>())
            foreach (var child in group.Object.Children)
                if (child is { IsActive: true, Area: { } area } && child.Get<LayoutIgnore>() == null
                    && SticksOut(area, group.Object.Area!) is > Tolerance and var more)
                    yield return $"{NameOf(area)} wants {more:0} more among its neighbours";

        foreach (var (i, area) in buttons.Index())
            foreach (var other in buttons.Take(i))
                if (!IsBelow(area, other) && Overlap(area, other) > Tolerance) yield return $"{NameOf(area)} lies over {NameOf(other)}";
    }

    static string NameOf(Area area) => $"{area.Object.Parent?.Name}/{area.Object.Name}";

    /// <summary>It comes into sight when its turn comes.</summary>
    static bool Waits(SceneObject part) => part.GetAbove<ScrollView>() != null || part.GetAbove<Mask>() != null;

    static bool IsBelow(Area part, Area whole)
    {
        for (var at = part.Object.Parent; at != null; at = at.Parent)
            if (at == whole.Object) return true;
        return false;
    }

    static float SticksOut(Area area, Area frame)
    {
        var (bounds, min, max) = (area.BoundsIn(frame), frame.Min, frame.Max);
        return new[] { min.X - bounds.X, min.Y - bounds.Y, bounds.Z - max.X, bounds.W - max.Y }.Max();
    }

    static float Overlap(Area area, Area other)
    {
        var (bounds, min, max) = (area.BoundsIn(other), other.Min, other.Max);
        return new[] { bounds.Z - min.X, max.X - bounds.X, bounds.W - min.Y, max.Y - bounds.Y }.Min();
    }
}
