namespace GameFramework;

/// <summary>A service of a game: GN and BN are the names of game and business, RD and TD its domains.</summary>
public sealed class DomainConfig
{
    public string id = "", GN = "", BN = "", D = "", TD = "", RD = "";
}
