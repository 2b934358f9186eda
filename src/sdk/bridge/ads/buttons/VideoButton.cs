namespace KVNSDK;

/// <summary>The games' video button: grey while there is no video. It still takes clicks and then says why.</summary>
public class VideoButton : UIVideoBtn
{
    public override void SetGay(bool i)
    {
        if (Get<DisabledLook>() is { } look) look.IsGreyAnyway = i;
    }
}
