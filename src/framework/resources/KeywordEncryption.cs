namespace GameFramework;

/// <summary>The names that folders of games have among the packages.</summary>
public static partial class KeywordEncryption
{
    public static string GetValue(string key) => key;
}
