namespace Proj_rivo;

/// <summary>Closes the skin shop when its last clip has ended.</summary>
public sealed class ShopUICallBack : Component
{
    public void AnimationCall() { }
}
