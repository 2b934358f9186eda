namespace Engine;

/// <summary>Reads a node's own attributes; what can't be read is complained of and keeps its default.</summary>
readonly struct NodeReader(TemplateNode node, TemplateErrorHandler complain)
{
    public T Read<T>(string name, T otherwise)
    {
        if (node[name] is not { } text) return otherwise;
        try { return TextValue.Read<T>(text); }
        catch (FormatException failure)
        {
            complain(node.WriterOf(name), $"{name}: {failure.Message}");
            return otherwise;
        }
    }

    public bool Has(string name) => node[name] != null;
    public void ReportError(string attribute, string message) => complain(node.WriterOf(attribute), message);
}
