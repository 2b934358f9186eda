namespace KVNSDK;

/// <summary>Base class of attribution events, which say where a player came from. The class name is the event's ID.</summary>
[KnownOutside]
public abstract class AFReportBaseData
{
    public bool att { get; set; }

    public string GetEventKey() => GetType().Name;
}
