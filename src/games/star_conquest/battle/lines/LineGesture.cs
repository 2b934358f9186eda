namespace Proj_rivo;

/// <summary>
/// Turns the touches of the player into lines. A touch that begins at one of his towers draws a line, a swipe over the ground cuts lines.
/// </summary>
sealed class LineGesture
{
    const int VibrationTime = 50;

    readonly LineDrawing drawing = new();
    readonly LineCutting cutting = new();

    public void Follow(bool isOn) => InputManager.SetTouchListeners(isOn, OnTouchBegin, OnTouchMove, OnTouchEnd);

    /// <summary>Vibrates the phone, with a strength of 1 or 2.</summary>
    public static void Vibrate(int strength) => SDKToolManager.Instance?.VibrateStatic_Override(VibrationTime, strength);

    static bool CanTouch => WayLineControl.I.CanDraw && !SkillControl.I.isInHeroSkillUse;

    /// <summary>Returns whether a widget that reacts to presses covers the battle here.</summary>
    static bool IsOnButton(float x, float y) => EventSystem.Current?.HitTest(new(x, y))?.GetInAncestors<Selectable>() != null;

    void OnTouchBegin(float x, float y)
    {
        if (!CanTouch || IsOnButton(x, y)) return;
        Cancel();
        if (FieldTouch.FindStar(x, y) is { } star) TryBeginDrawing(star);
        else if (FieldTouch.TryGetGround(x, y, out var point)) cutting.Begin(point);
    }

    void TryBeginDrawing(StarEntity star)
    {
        var isFull = star.IsPlayers && !star.IsAddLine;
        GameModule.PlaySound(isFull ? AudioDefine.error01 : AudioDefine.startConect);
        if (isFull) (star as Tower)?.StarCanva?.ShakeLines();
        else if (star.IsPlayers) drawing.Begin(star);
    }

    void OnTouchMove(float x, float y)
    {
        if (!CanTouch || !FieldTouch.TryGetGround(x, y, out var point)) return;
        if (drawing.IsActive) drawing.MoveTo(FieldTouch.FindStar(x, y), point);
        else if (cutting.IsActive) cutting.MoveTo(point);
    }

    void OnTouchEnd(float x, float y)
    {
        if (SkillControl.I.isInHeroSkillUse) return;
        // A quick swipe can end before a frame has seen it move.
        OnTouchMove(x, y);
        if (drawing.IsActive) drawing.Finish();
        Cancel();
    }

    /// <summary>Ends the gesture without a result.</summary>
    public void Cancel()
    {
        drawing.Cancel();
        cutting.Cancel();
    }

    public void OnStarTaken(StarEntity star)
    {
        if (drawing.Start == star) Cancel();
    }

    public void Updata(float realElapse) => drawing.Updata(realElapse);

    /// <summary>Ends the gesture, and everything that it has left moving.</summary>
    public void Clear()
    {
        Cancel();
        drawing.Clear();
    }
}
