namespace Proj_rivo;

/// <summary>The control of the reward box activity, which isn't running.</summary>
[KnownOutside]
public sealed class GrandActivityControl : ControlBase<GrandActivityControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;
}
