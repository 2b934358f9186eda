using Proj_rivo.Battle;

namespace Proj_rivo;

/// <summary>Lets the player draw and cut lines. A touch that begins at one of his towers draws a line, and a swipe over the ground cuts lines.</summary>
sealed class LineGesture
{
    const int VibrationTime = 50;

    readonly LineDrawing drawing = new();
    readonly LineCutting cutting = new();
    /// <summary>The tower that the player has touched although all its lines are in use, or null.</summary>
    Tower? fullTower;

    public void SetTouchListening(bool isOn) => InputManager.AddOrRemoveTouchListeners(isOn, OnTouchBegin, OnTouchMove, OnTouchEnd);

    /// <summary>Vibrates the phone, with a strength of 1 or 2.</summary>
    public static void Vibrate(int strength) => SDKToolManager.Instance?.VibrateStatic_Override(VibrationTime, strength);

    static bool CanTouch => WayLineControl.I.CanDraw && !SkillControl.I.isInHeroSkillUse;

    /// <summary>Returns whether a button or another interactive widget covers the battle at this point.</summary>
    static bool IsOnButton(float x, float y) => EventSystem.Current?.HitTest(new(x, y))?.GetInAncestors<Selectable>() != null;

    void OnTouchBegin(float x, float y)
    {
        if (!CanTouch || IsOnButton(x, y)) return;
        Cancel();
        if (FieldTouch.FindStarAtScreenPoint(x, y) is { } star) BeginDrawingIfPossible(star);
        else if (FieldTouch.TryGetGroundPoint(x, y, out var point)) cutting.Begin(point);
    }

    void BeginDrawingIfPossible(StarEntity star)
    {
        var isFull = star.IsPlayers && !star.IsAddLine;
        GameModule.PlaySound(isFull ? AudioDefine.error01 : AudioDefine.startConect);
        if (isFull)
        {
            fullTower = star as Tower;
            SignalFullTower();
            GameModule.UI.GetUI<Proj_peloPlayUI>()?.ShowLinesHint();
        }
        else if (star.IsPlayers) drawing.Begin(star);
    }

    void SignalFullTower()
    {
        if (fullTower is { IsPlayers: true, IsAddLine: false }) fullTower.StarCanva?.SignalAllLinesUsed();
    }

    void OnTouchMove(float x, float y)
    {
        if (!CanTouch || !FieldTouch.TryGetGroundPoint(x, y, out var point)) return;
        if (drawing.IsActive) drawing.MoveTo(FieldTouch.FindStarAtScreenPoint(x, y), point);
        else if (cutting.IsActive) cutting.MoveTo(point);
        else SignalFullTower();
    }

    void OnTouchEnd(float x, float y)
    {
        if (SkillControl.I.isInHeroSkillUse) return;
        if (FieldTouch.IsCancelled) Cancel();
        // Handle the last position too, because a quick swipe can begin and end within one frame.
        OnTouchMove(x, y);
        if (drawing.IsActive) drawing.Finish();
        Cancel();
    }

    /// <summary>Cancels drawing and cutting.</summary>
    public void Cancel()
    {
        drawing.Cancel();
        cutting.Cancel();
        fullTower = null;
    }

    public void OnStarCaptured(StarEntity star)
    {
        if (drawing.Start == star) Cancel();
    }

    public void Updata(float realElapse) => drawing.Updata(realElapse);

    /// <summary>Ends the gesture and its animations.</summary>
    public void Clear()
    {
        Cancel();
        drawing.Clear();
    }
}
