namespace Proj_rivo;

/// <summary>The clock of a computer camp.</summary>
public sealed class AICampEntity
{
    public bool IsActive { get; private set; }
    public int AI_id { get; private set; }
    public int CampID { get; private set; }

    public void Init(int camp, int ai) { }
    public void Updata(float elapse) { }
    public void Clear() => IsActive = false;
}
