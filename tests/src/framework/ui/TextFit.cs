namespace Tests.Framework.Ui;

/// <summary>Whether players can read the texts of a branch of widgets.</summary>
static class TextFit
{
    /// <summary>The room above and below the letters of a line, in parts of their size. It may stick out.</summary>
    const float Leading = 0.25f;
    const float Tolerance = 1;

    public static IEnumerable<string> Faults(SceneObject branch, ELangType language) =>
        from label in branch.GetAllInDescendants<Label>()
        where label.Text.Length > 0 && label.Object.GetInAncestors<InputField>() == null
        from fault in Faults(label, language)
        select $"'{label.Text}' ({label.Object.Parent?.Name}/{label.Object.Name}) {fault}";

    static IEnumerable<string> Faults(Label label, ELangType language)
    {
        var (arranged, area) = (label.Arranged, label.RectTransform);
        var letters = label.Size * arranged.Scale;
        var need = arranged.Measure(label.Wraps ? area.Width / arranged.Scale : float.MaxValue, label.LineSpacing) * arranged.Scale;
        need.Y -= letters * Leading;
        if (need.X > area.Width + Tolerance || need.Y > area.Height + Tolerance)
            yield return $"needs {need.X:0} by {need.Y:0} and has {area.Width:0} by {area.Height:0}";
        if (letters < Label.SmallestReadable - 0.1f) yield return $"has letters of {letters:0.#}, which nobody can read";
        if (language == ELangType.EN && IsChinese(label.Text)) yield return "isn't translated";
    }

    /// <summary>The language's own name, by which it is chosen, is the same everywhere.</summary>
    static bool IsChinese(string text) => text.Replace("简体", "").Replace("中文", "").Any(static letter => letter is >= '一' and <= '鿿');
}
