namespace KVNSDK;

/// <summary>What the program was launched for, by a tapped notification for instance.</summary>
[KnownOutside]
public sealed class NotifyParams
{
    public string CM_TYPE = "", CM_ACTION = "", CM_DATAFIELD = "";
}
