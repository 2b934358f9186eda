namespace Gallery;

/// <summary>Plays the gallery's music, and sounds when a button is clicked or a window opens or closes.</summary>
static class GallerySounds
{
    const int Music = 1001, Click = 2001, Open = 2002, Close = 2003;

    public static void Initialize()
    {
        Play(Music);
        MsgDispatcher.AddEventListener(GlobalEventType.GF_UIButtonClick, _ => Play(Click));
        MsgDispatcher.AddEventListener(GlobalEventType.OpenUI, _ => Play(Open));
        MsgDispatcher.AddEventListener(GlobalEventType.CloseUI, _ => Play(Close));
    }

    static void Play(int id) => UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [id]);
}
