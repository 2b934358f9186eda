namespace KVNSDK;

// Storage, and what no manager asks for.
public abstract partial class ISDK
{
    public virtual void Copy2SystemDCIM(string? copyFile) { }
    public virtual void WebGlSetStringSync(string? key, string? value) { }
    public virtual string? WebGlGetStringSync(string? key, string? defaultValue) => defaultValue;
    public virtual void AppQuit() { }
}
