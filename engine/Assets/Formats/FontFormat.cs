namespace Engine;

/// <summary>Installed font families, the best first: &lt;font families="Noto Sans CJK SC, Noto Sans"/&gt;.</summary>
static class FontFormat
{
    public static Font Read(string xml, PackageEntry entry) => new()
    {
        Name = entry.Name,
        Families = [.. TextValue.Split(TemplateNode.Read(xml, entry.Path)["families"] ?? "")],
    };
}
