namespace KVNSDK;

/// <summary>What a mini-game platform may answer in place of the phone's SDK.</summary>
public abstract partial class ISDK
{
    public virtual void WebGlSetStringSync(string key, string value) { }
    public virtual string? WebGlGetStringSync(string key, string? defaultValue) => defaultValue;
}
