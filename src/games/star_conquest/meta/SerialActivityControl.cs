namespace Proj_rivo;

/// <summary>The control of the winning-streak activity, which isn't running.</summary>
[KnownOutside]
public sealed class SerialActivityControl : ControlBase<SerialActivityControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;
}
