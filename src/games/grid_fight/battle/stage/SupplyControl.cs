namespace Proj_serka;

/// <summary>The runner who helps a player who can afford nobody.</summary>
public sealed class SupplyControl : Component
{
    /// <summary>Gold that the current one offers.</summary>
    public static long SupplyReward { get; private set; }

    /// <summary>Sends one when it is due.</summary>
    public static void InitSupply() { }
    public void FinishSupply() { }
}
