namespace KVNSDK;

/// <summary>The steps that subclasses of the video buttons can override.</summary>
interface IVideoBtnHooks : IKVNVideoBtn
{
    void PlayAudio();
    /// <summary>Greys the button out while no video is ready (true), or restores its colours (false).</summary>
    void SetGay(bool i);
    /// <summary>Called when a video was watched and the button's table row has no analytics label, so that a subclass can send its own event.</summary>
    void CustomizeReport();
}
