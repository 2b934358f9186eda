namespace Tests.Framework.Ui;

/// <summary>Checks that all texts below an object fit into their areas, are large enough and are translated.</summary>
static class TextFit
{
    /// <summary>Empty space above and below the letters of a line, as a fraction of the letter size. This space may extend beyond the text's area.</summary>
    const float Leading = 0.25f;
    const float Tolerance = 1;

    public static IEnumerable<string> Faults(SceneObject branch, ELangType language) =>
        from label in branch.GetAllInBranch<Label>()
        where label.Text.Length > 0 && label.Object.GetInAncestors<InputField>() == null
        from fault in Faults(label, language)
        select $"'{label.Text}' ({label.Object.Parent?.Name}/{label.Object.Name}) {fault}";

    static IEnumerable<string> Faults(Label label, ELangType language)
    {
        var (arranged, area) = (label.Arranged, label.RectTransform);
        var letters = label.Size * arranged.Scale;
        var need = arranged.WrapAndMeasure(label.Wraps ? area.Width / arranged.Scale : float.MaxValue, label.LineSpacing) * arranged.Scale;
        need.Y -= letters * Leading;
        if (need.X > area.Width + Tolerance || need.Y > area.Height + Tolerance)
            yield return $"needs {need.X:0} by {need.Y:0} and has {area.Width:0} by {area.Height:0}";
        if (letters < Label.SmallestReadable - 0.1f) yield return $"has letters of {letters:0.#}, which are too small to read";
        if (language == ELangType.EN && IsChinese(label.Text)) yield return "isn't translated";
    }

    /// <summary>
    /// Whether a text contains Chinese characters other than 简体 and 中文. These name the Chinese language, and stay Chinese in every translation.
    /// </summary>
    static bool IsChinese(string text) => text.Replace("简体", "").Replace("中文", "").Any(static letter => letter is >= '一' and <= '鿿');
}
