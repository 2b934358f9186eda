namespace KVNSDK;

/// <summary>Detects five quick taps at the upper or lower edge of the screen, which start the test mode on mini-game platforms.</summary>
sealed class TestGesture
{
    const float Edge = 100;
    const int Taps = 5;
    const double Window = 1;

    readonly float upperEdge = Screen.Height - Edge;
    float tapped;
    int count;
    double end;

    public void Update()
    {
        if (Input.Touches is [{ Phase: TouchPhase.Began } touch, ..]) tapped = touch.Position.Y;
        var now = Clock.UnscaledTime;
        if (now >= end) (end, count) = (now + Window, 0);
        if (tapped <= 0) return;

        var counts = tapped <= Edge || tapped >= upperEdge;
        tapped = 0;
        if (!counts)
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
