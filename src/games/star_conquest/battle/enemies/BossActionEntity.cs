namespace Proj_rivo;

/// <summary>The clock of the boss's skills.</summary>
public sealed class BossActionEntity
{
    public bool IsActive { get; private set; }
    public int actionId { get; private set; }
    public int CampID { get; private set; }

    public void Init(int camp, int boss) { }
    public void Update(float elapse) { }
    public void Clear() => IsActive = false;
}
