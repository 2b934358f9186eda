namespace Proj_rivo;

/// <summary>An activity in the analytics reports.</summary>
public sealed class ActivityInfoConfig : BaseConfig
{
    public int id;
    public bool isActive;
    public string name = "", icon = "";
    public int openActivityLevel;
    public string startTime = "", endTime = "";
    public int countdownTime;

    public override object UniqueID => id;
}
