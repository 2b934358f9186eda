namespace KVNSDK;

/// <summary>The video button of the games. It is grey while no video is available, but still accepts clicks and then shows the reason.</summary>
public class VideoButton : UIVideoBtn
{
    public override void SetGay(bool i)
    {
        if (Get<DisabledLook>() is { } look) look.IsAlwaysGrey = i;
    }
}
