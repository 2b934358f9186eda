namespace KVNSDK;

/// <summary>What subclasses of the video buttons may do in their own way.</summary>
interface IVideoBtnHooks : IKVNVideoBtn
{
    void PlayAudio();
    /// <summary>There is no video, or there is one again.</summary>
    void SetGay(bool i);
    /// <summary>A video was watched whose row has no label.</summary>
    void CustomizeReport();
}
