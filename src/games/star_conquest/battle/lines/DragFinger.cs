namespace Proj_rivo;

/// <summary>
/// The finger that began a drag. <see cref="InputManager"/> only reports touches while there is a single one. With a second finger on
/// the screen, the drag would therefore end where that finger is lifted, or never.
/// </summary>
sealed class DragFinger
{
    int id;

    /// <summary>Remembers the finger. Called when a single touch begins.</summary>
    public void Begin() => id = Input.Touches is [var touch, ..] ? touch.Id : 0;

    /// <summary>Reports the finger's movement or end if there are other fingers. Called in every frame of a drag.</summary>
    public void FollowAmongOthers(OnTouchHandle onMove, OnTouchHandle onEnd)
    {
        if (Input.Touches.Count < 2) return;
        foreach (var touch in Input.Touches)
            if (touch.Id == id) (touch.Phase is TouchPhase.Ended or TouchPhase.Cancelled ? onEnd : onMove)(touch.Position.X, touch.Position.Y);
    }
}
