namespace Proj_rivo;

/// <summary>The activity of the reward box, which isn't running.</summary>
[KnownOutside]
public sealed class GrandActivityControl : ControlBase<GrandActivityControl>, IControl
{
    public bool ActiveUpdate { get; set; }
    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() => instance = null;
}
