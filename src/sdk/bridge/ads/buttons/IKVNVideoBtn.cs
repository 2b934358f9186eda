namespace KVNSDK;

public enum BtnState { Hide, ActiveNotClick, Active }

/// <summary>A button that plays a rewarded video. The SDK sets its state depending on whether a video is ready.</summary>
public interface IKVNVideoBtn
{
    void SetButtonState(BtnState state);
    void VideoBtnShow(bool IsAvailable);
}
