namespace GameFramework;

/// <summary>The domains of the games' services.</summary>
public sealed class DomainData
{
    public List<DomainConfig> Datas = [];

    /// <summary>The last fitting row wins; empty where none fits.</summary>
    public string GetValue(string gameName, DType kind, string businessName)
    {
        var found = "";
        foreach (var row in Datas)
            if (row.GN == gameName && row.BN == businessName)
                found = kind switch { DType.RTD => row.RD, DType.TD => row.TD, _ => found };
        return found;
    }
}
