namespace Proj_rivo;

/// <summary>How a tower grows and sends. A stage is: its highest number of troops, the lines it may send along,
/// and in milliseconds the time per new troop and between soldiers with one line, with two, with more.</summary>
public class DispatchConfig : BaseConfig
{
    public int id;
    /// <summary>The last one's highest number is the tower's maximum.</summary>
    public int[] Stage1 = [], Stage2 = [], Stage3 = [], Stage4 = [], Stage5 = [], Stage6 = [], Stage7 = [];

    public override object UniqueID => id;
}
