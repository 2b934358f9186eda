namespace KVNSDK;

public enum BtnState { Hide, ActiveNotClick, Active }

/// <summary>A button that plays a rewarded video; it is told whether one is ready.</summary>
public interface IKVNVideoBtn
{
    void SetButtonState(BtnState state);
    void VideoBtnShow(bool IsAvailable);
}
