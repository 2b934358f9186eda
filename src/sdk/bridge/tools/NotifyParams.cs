namespace KVNSDK;

/// <summary>Parameters with which the program was launched, for example by a tap on a notification.</summary>
[KnownOutside]
public sealed class NotifyParams
{
    public string CM_TYPE = "", CM_ACTION = "", CM_DATAFIELD = "";
}
