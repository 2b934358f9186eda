namespace GameFramework;

/// <summary>A log line as it is sent to the log server. The server expects these names and this order.</summary>
struct MsgLogData
{
    public string time, appver, pkg, dev_id, message, kvn_id;
    public int seq;
}
