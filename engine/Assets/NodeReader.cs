namespace Engine;

/// <summary>Reads attributes of a template's element. If a value is invalid, reports an error and returns the default.</summary>
readonly struct NodeReader(TemplateNode node, TemplateErrorHandler reportError)
{
    public T ReadAttributeOrDefault<T>(string name, T defaultValue)
    {
        if (node[name] is not { } text) return defaultValue;
        try { return TextValue.ParseAs<T>(text); }
        catch (FormatException failure)
        {
            reportError(node.GetAttributeSource(name), $"{name}: {failure.Message}");
            return defaultValue;
        }
    }

    public bool HasAttribute(string name) => node[name] != null;
    public void ReportError(string attribute, string message) => reportError(node.GetAttributeSource(attribute), message);
}
