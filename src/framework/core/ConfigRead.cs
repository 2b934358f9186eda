namespace GameFramework;

/// <summary>Reads tables of rows.</summary>
public static partial class ConfigRead
{
    /// <summary>Tables are objects whose "Datas" holds the rows.</summary>
    public static bool IsUserEngineJson;
}
