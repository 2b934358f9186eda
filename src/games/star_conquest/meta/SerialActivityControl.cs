namespace Proj_rivo;

/// <summary>The activity of victories in a row, which isn't running.</summary>
[KnownOutside]
public sealed class SerialActivityControl : ControlBase<SerialActivityControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;
}
