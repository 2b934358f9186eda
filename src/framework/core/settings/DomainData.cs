namespace GameFramework;

/// <summary>The table of the domains of all game services.</summary>
public sealed class DomainData
{
    public List<DomainConfig> Datas = [];

    /// <summary>
    /// Returns a service's domain of this kind, or an empty text if the table has none. If several rows match, the last one counts. Only
    /// <see cref="DType.RTD"/> and <see cref="DType.TD"/> are read from the table.
    /// </summary>
    public string GetValue(string gameName, DType kind, string businessName)
    {
        var found = "";
        foreach (var row in Datas)
            if (row.GN == gameName && row.BN == businessName)
                found = kind switch { DType.RTD => row.RD, DType.TD => row.TD, _ => found };
        return found;
    }
}
