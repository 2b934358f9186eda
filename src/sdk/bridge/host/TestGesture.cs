namespace KVNSDK;

/// <summary>Detects five quick taps at the upper or lower edge of the screen, which start the test mode on mini-game platforms.</summary>
sealed class TestGesture
{
    const float Edge = 100;
    const int Taps = 5;
    const double Window = 1;

    readonly float upperEdge = Screen.Height - Edge;
    int count;
    double end;

    public void Update()
    {
        var now = Clock.UnscaledTime;
        if (now >= end) (end, count) = (now + Window, 0);
        if (Input.Touches is not [{ Phase: TouchPhase.Began, Position.Y: > 0 and var height }, ..]) return;
        if (height > Edge && height < upperEdge)
        {
            count = 0;
            return;
        }
        if (++count == 1) end = now + Window;
        if (count < Taps) return;
        count = 0;
        if (MiniGamePlatforms.IsAnyIncluded) StartTestMode();
    }

    static void StartTestMode()
    {
        Log.Info("触发测试模式：");
        MsgDispatcher.SendMessage(GlobalEventType.AppChangeTestMode, 1);
    }
}
