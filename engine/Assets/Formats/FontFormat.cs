namespace Engine;

/// <summary>Reads the XML of a font. The attribute "families" lists installed font families in order of preference: "Noto Sans CJK SC, Noto Sans".</summary>
static class FontFormat
{
    public static Font Read(string xml, PackageEntry entry) => new()
    {
        Name = entry.Name,
        Families = [.. TextValue.Split(TemplateNode.Read(xml, entry.Path)["families"] ?? "")],
    };
}
