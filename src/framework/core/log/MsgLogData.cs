namespace GameFramework;

/// <summary>A collected line; sent in this form and order.</summary>
struct MsgLogData
{
    public string time, appver, pkg, dev_id, message, kvn_id;
    public int seq;
}
