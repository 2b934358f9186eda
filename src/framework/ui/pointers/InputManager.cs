using System.Numerics;

namespace GameFramework;

public delegate void OnTouchHandle(float x, float y);
public delegate void OnTouchDebugHandle(string text);
public delegate void OnMulTouchHandle(int count, List<MulTouchData> touches);
public delegate void OnMulTouchEndHandle();
public delegate void OnScaleHandle(float scale);
public delegate void OnKeyHandle(Key key);
public delegate void OnKeyHoldHandle(List<Key> keys);

/// <summary>One finger of a multi-touch gesture. The ID is its index among the touches of the current frame.</summary>
public readonly record struct MulTouchData(int id, float x, float y);

/// <summary>
/// Raises events for touches, the mouse wheel and keys, for listeners that are no components. Touches on windows are reported too:
/// listeners that must ignore them check that themselves.
/// </summary>
public sealed class InputManager : Component
{
    /// <summary>Maximum distance between press and release of a click, in pixels.</summary>
    public static int MoveStep { get; set; } = 50;

    static InputManager? instance;

    readonly List<Key> heldKeys = [];
    List<MulTouchData> mulTouches = [], lastMulTouches = [];
    Vector2 pressPosition;
    bool wasTouched;

    static InputManager() => App.Exited += () => (instance, MoveStep) = (null, 50);

    public static InputManager Instance => Helper.GetOrCreatePersistentComponent(ref instance);

    public float MouseX { get; private set; }
    public float MouseY { get; private set; }
    /// <summary>Number of fingers in the current gesture.</summary>
    public int MulTouchLen { get; private set; }

    protected override void OnFrame()
    {
        CheckTouch();
        RaiseKeyEvents();
    }

    /// <summary>
    /// Handles the mouse if the player uses one (<see cref="Input.HasMouse"/>), and touches otherwise. Until the mouse has moved, its left button counts as a
    /// finger.
    /// </summary>
    public void CheckTouch()
    {
        if (Input.HasMouse) HandleMouseInput();
        else GetTouchInput();
    }

    public void GetTouchInput()
    {
        var touches = Input.Touches;
        // Don't check MulTouchLen: it is already 0 if several fingers were lifted in the same frame.
        var hasEnded = wasTouched && touches.Count == 0;
        wasTouched = touches.Count > 0;
        if (touches.Count == 1) HandleSingleTouch(touches[0]);
        else if (touches.Count > 1) HandleMultiTouch(touches);
        else if (hasEnded)
        {
            MulTouchLen = 0;
            onMulTouchEnd?.Invoke();
        }
    }

    void HandleSingleTouch(Touch touch)
    {
        MulTouchLen = 1;
        var at = touch.Position;
        (MouseX, MouseY) = (at.X, at.Y);
        switch (touch.Phase)
        {
            case TouchPhase.Began:
                pressPosition = at;
                onTouchBegin?.Invoke(at.X, at.Y);
                break;
            case TouchPhase.Ended or TouchPhase.Cancelled:
                onTouchEnd?.Invoke(at.X, at.Y);
                if (IsClick(at) && !WasTouchCancelled) onClick?.Invoke(at.X, at.Y);
                break;
            case TouchPhase.Moved: onTouchMove?.Invoke(at.X, at.Y); break;
            case TouchPhase.Still: onTouchHold?.Invoke(at.X, at.Y); break;
        }
    }

    void HandleMultiTouch(IReadOnlyList<Touch> touches)
    {
        (mulTouches, lastMulTouches) = (lastMulTouches, mulTouches);
        mulTouches.Clear();
        var moved = false;
        for (var i = 0; i < touches.Count; i++)
        {
            if (touches[i].Phase is TouchPhase.Ended or TouchPhase.Cancelled) continue;
            mulTouches.Add(new(i, touches[i].Position.X, touches[i].Position.Y));
            moved |= touches[i].Phase == TouchPhase.Moved;
        }
        MulTouchLen = mulTouches.Count;
        if (MulTouchLen <= 1) return;
        if (!moved)
        {
            onMulTouchHold?.Invoke(MulTouchLen, mulTouches);
            return;
        }
        onMulTouchMove?.Invoke(MulTouchLen, mulTouches);
        if (lastMulTouches.Count > 1) RaiseScaleChanged((GetFingerDistance(mulTouches) - GetFingerDistance(lastMulTouches)) / 50);
    }

    static float GetFingerDistance(List<MulTouchData> touches) =>
        Vector2.Distance(new(touches[0].x, touches[0].y), new(touches[1].x, touches[1].y));

    void HandleMouseInput()
    {
        var at = Input.PointerPosition;
        if (Input.WasPointerPressed)
        {
            (MouseX, MouseY) = (at.X, at.Y);
            pressPosition = at;
            onTouchBegin?.Invoke(at.X, at.Y);
        }
        else if (Input.WasPointerReleased)
        {
            (MouseX, MouseY) = (at.X, at.Y);
            // The mouse raises the click before the end of the touch. A finger raises it afterwards.
            if (IsClick(at) && !WasTouchCancelled) onClick?.Invoke(at.X, at.Y);
            onTouchEnd?.Invoke(at.X, at.Y);
        }
        else if (Input.IsPointerDown)
        {
            var hasMoved = at != new Vector2(MouseX, MouseY);
            (MouseX, MouseY) = (at.X, at.Y);
            (hasMoved ? onTouchMove : onTouchHold)?.Invoke(at.X, at.Y);
        }
        RaiseScaleChanged(Input.Wheel);
    }

    /// <summary>Whether a touch was cancelled, for example because the window lost the focus while the button was down.</summary>
    static bool WasTouchCancelled => Input.Touches.Any(static touch => touch.Phase == TouchPhase.Cancelled);

    bool IsClick(Vector2 at) => Vector2.Distance(pressPosition, at) < MoveStep;

    void RaiseScaleChanged(float scale)
    {
        if (scale != 0) onScale?.Invoke(scale);
    }

    void RaiseKeyEvents()
    {
        // A listener may block the input, which drops the remaining events.
        for (var i = 0; i < Input.KeyEvents.Count; i++)
        {
            var (key, change) = Input.KeyEvents[i];
            if (change == KeyChange.Released)
            {
                onKeyUp?.Invoke(key);
                heldKeys.Remove(key);
            }
            else if (!heldKeys.Contains(key))
            {
                heldKeys.Add(key);
                onKeyDown?.Invoke(key);
            }
            if (heldKeys.Count > 0) onKeyHold?.Invoke(heldKeys);
        }
    }

    // Listeners. Adding or removing one creates the manager if necessary. Other games may listen to onTouchDebug and onMulTouchBegin, but nothing raises them.

    OnTouchHandle? onTouchBegin, onTouchHold, onTouchMove, onTouchEnd, onClick;
    OnTouchDebugHandle? onTouchDebug;
    OnMulTouchHandle? onMulTouchBegin, onMulTouchHold, onMulTouchMove;
    OnMulTouchEndHandle? onMulTouchEnd;
    OnScaleHandle? onScale;
    OnKeyHandle? onKeyUp, onKeyDown;
    OnKeyHoldHandle? onKeyHold;

    /// <summary>
    /// Adds the three handlers for touches if <paramref name="on"/> is true, else removes them. Handlers that were already added
    /// aren't added twice.
    /// </summary>
    public static void AddOrRemoveTouchListeners(bool on, OnTouchHandle begin, OnTouchHandle move, OnTouchHandle end)
    {
        RemoveTouchBeginListener(begin);
        RemoveTouchMoveListener(move);
        RemoveTouchEndListener(end);
        if (!on) return;
        AddTouchBeginListener(begin);
        AddTouchMoveListener(move);
        AddTouchEndListener(end);
    }

    public static void AddTouchBeginListener(OnTouchHandle handler) => Instance.onTouchBegin += handler;
    public static void RemoveTouchBeginListener(OnTouchHandle handler) => Instance.onTouchBegin -= handler;
    [KnownOutside] public static void AddTouchHoldListener(OnTouchHandle handler) => Instance.onTouchHold += handler;
    [KnownOutside] public static void RemoveTouchHoldListener(OnTouchHandle handler) => Instance.onTouchHold -= handler;
    public static void AddTouchMoveListener(OnTouchHandle handler) => Instance.onTouchMove += handler;
    public static void RemoveTouchMoveListener(OnTouchHandle handler) => Instance.onTouchMove -= handler;
    public static void AddTouchEndListener(OnTouchHandle handler) => Instance.onTouchEnd += handler;
    public static void RemoveTouchEndListener(OnTouchHandle handler) => Instance.onTouchEnd -= handler;
    [KnownOutside] public static void AddClickListener(OnTouchHandle handler) => Instance.onClick += handler;
    [KnownOutside] public static void RemoveClickListener(OnTouchHandle handler) => Instance.onClick -= handler;
    [KnownOutside] public static void AddTouchDebugListener(OnTouchDebugHandle handler) => Instance.onTouchDebug += handler;
    [KnownOutside] public static void RemoveTouchDebugListener(OnTouchDebugHandle handler) => Instance.onTouchDebug -= handler;
    [KnownOutside] public static void AddMulTouchBeginListener(OnMulTouchHandle handler) => Instance.onMulTouchBegin += handler;
    [KnownOutside] public static void RemoveMulTouchBeginListener(OnMulTouchHandle handler) => Instance.onMulTouchBegin -= handler;
    [KnownOutside] public static void AddMulTouchHoldListener(OnMulTouchHandle handler) => Instance.onMulTouchHold += handler;
    [KnownOutside] public static void RemoveMulTouchHoldListener(OnMulTouchHandle handler) => Instance.onMulTouchHold -= handler;
    [KnownOutside] public static void AddMulTouchMoveListener(OnMulTouchHandle handler) => Instance.onMulTouchMove += handler;
    [KnownOutside] public static void RemoveMulTouchMoveListener(OnMulTouchHandle handler) => Instance.onMulTouchMove -= handler;
    [KnownOutside] public static void AddMulTouchEndListener(OnMulTouchEndHandle handler) => Instance.onMulTouchEnd += handler;
    [KnownOutside] public static void RemoveMulTouchEndListener(OnMulTouchEndHandle handler) => Instance.onMulTouchEnd -= handler;
    [KnownOutside] public static void AddScaleListener(OnScaleHandle handler) => Instance.onScale += handler;
    [KnownOutside] public static void RemoveScaleListener(OnScaleHandle handler) => Instance.onScale -= handler;
    [KnownOutside] public static void AddKeyDownListener(OnKeyHandle handler) => Instance.onKeyDown += handler;
    [KnownOutside] public static void RemoveKeyDownListener(OnKeyHandle handler) => Instance.onKeyDown -= handler;
    [KnownOutside] public static void AddKeyUpListener(OnKeyHandle handler) => Instance.onKeyUp += handler;
    [KnownOutside] public static void RemoveKeyUpListener(OnKeyHandle handler) => Instance.onKeyUp -= handler;
    [KnownOutside] public static void AddKeyHoldListener(OnKeyHoldHandle handler) => Instance.onKeyHold += handler;
    [KnownOutside] public static void RemoveKeyHoldListener(OnKeyHoldHandle handler) => Instance.onKeyHold -= handler;

    /// <summary>Removes all listeners. Doesn't create the manager if there is none.</summary>
    public static void Shutdown()
    {
        if (instance is not { } manager) return;
        (manager.onTouchBegin, manager.onTouchHold, manager.onTouchMove, manager.onTouchEnd, manager.onClick) = (null, null, null, null, null);
        (manager.onTouchDebug, manager.onMulTouchBegin, manager.onMulTouchHold, manager.onMulTouchMove, manager.onMulTouchEnd) = (null, null, null, null, null);
        (manager.onScale, manager.onKeyUp, manager.onKeyDown, manager.onKeyHold) = (null, null, null, null);
    }
}
