namespace GameFramework;

/// <summary>A row of a language table as servers send it: a key, and a value for each language.</summary>
[KnownOutside("For games whose servers send the texts.")]
public abstract class LangServerRow<T>
{
    public string? id { get; set; }
    public T? zh_cn { get; set; }
    public T? zh_tw { get; set; }
    public T? en { get; set; }
    public T? ja { get; set; }
    public T? ko { get; set; }
    public T? ru { get; set; }
    public T? sp { get; set; }
    public T? fr { get; set; }
    public T? po { get; set; }
    public T? ge { get; set; }
    public T? ar { get; set; }
    public T? It { get; set; }
    public T? Ma { get; set; }
    public T? Vi { get; set; }
}

[KnownOutside("For games whose servers send the texts.")]
public sealed class LangServerConfig : LangServerRow<string>;

[KnownOutside("For games whose servers send the texts.")]
public sealed class LangImageServerConfig : LangServerRow<string[]>;
