namespace GameFramework;

/// <summary>
/// The domains of one game service. GN: name of the game. BN: name of the service. RD: domain for players. TD: domain for tests. The
/// other fields aren't used.
/// </summary>
public sealed class DomainConfig
{
    public string id = "", GN = "", BN = "", D = "", TD = "", RD = "";
}
