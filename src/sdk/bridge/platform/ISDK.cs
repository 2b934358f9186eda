namespace KVNSDK;

/// <summary>
/// Everything that an SDK may be asked for. Whoever answers overrides what it has; the rest does nothing and
/// answers false, 0 or none.
/// </summary>
public abstract partial class ISDK
{
    protected ISDK() { }
}
