namespace Engine;

/// <summary>
/// Reads the XML of a font, which lists installed font families in order of preference: &lt;font families="Noto Sans CJK SC, Noto
/// Sans"/&gt;.
/// </summary>
static class FontFormat
{
    public static Font Read(string xml, PackageEntry entry) => new()
    {
        Name = entry.Name,
        Families = [.. TextValue.Split(TemplateNode.Read(xml, entry.Path)["families"] ?? "")],
    };
}
