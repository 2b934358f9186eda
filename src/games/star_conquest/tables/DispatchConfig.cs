namespace Proj_rivo;

/// <summary>How a tower grows and sends soldiers, in seven stages by the number of its troops.</summary>
public class DispatchConfig : BaseConfig
{
    public int id;
    /// <summary>The values of a <see cref="DispatchStage"/>. The maximum of the last stage is also the tower's maximum.</summary>
    public int[] Stage1 = [], Stage2 = [], Stage3 = [], Stage4 = [], Stage5 = [], Stage6 = [], Stage7 = [];

    public override object UniqueID => id;

    public int MostTroops => Stage7[0];

    /// <summary>Returns the stage of a tower with this number of troops.</summary>
    public DispatchStage GetStageForTroops(float troops) => new(
        troops > Stage6[0] ? Stage7
        : troops > Stage5[0] ? Stage6
        : troops > Stage4[0] ? Stage5
        : troops > Stage3[0] ? Stage4
        : troops > Stage2[0] ? Stage3
        : troops > Stage1[0] ? Stage2
        : Stage1);
}

/// <summary>
/// One stage of a tower. The numbers are the maximum of troops, the number of lines, and times in milliseconds: to gain one soldier, and between two soldiers
/// on each line if the tower uses one line, two lines, or more.
/// </summary>
public readonly struct DispatchStage(int[] numbers)
{
    const int MostLinesWithOwnTime = 3;

    public int Most => numbers[0];
    public int Lines => numbers[1];
    /// <summary>Seconds that the tower needs to gain one soldier, without upgrades.</summary>
    public float GrowTime => numbers[2] / 1000f;
    /// <summary>Returns the seconds between two soldiers on each line of a tower that sends along this number of lines.</summary>
    public float GetSendInterval(int lines) => numbers[2 + Math.Clamp(lines, 1, MostLinesWithOwnTime)] / 1000f;
}
