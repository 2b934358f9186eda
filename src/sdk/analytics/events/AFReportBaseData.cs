namespace KVNSDK;

/// <summary>Base of records that tell where a player came from. The name of the class is the event's id.</summary>
[KnownOutside]
public abstract class AFReportBaseData
{
    public bool att { get; set; }

    public string GetEventKey() => GetType().Name;
}
