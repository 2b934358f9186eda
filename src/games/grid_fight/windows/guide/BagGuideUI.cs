namespace Proj_serka.Guide;

/// <summary>Explains the bag, then opens it.</summary>
public sealed class BagGuideUI : BaseUI, ISysBackKeyHandle
{
    public BagGuideUI() => (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.ScaleIn);

    public void OnSysBackkeyClick() => CloseSelf();
}
