/*
 * Lets any object listen for touches, clicks, scaling and keys through static methods, without
 * holding the manager. Each kind of input has one delegate field on the single instance, and its
 * Add and Remove methods combine handlers into that field or take them out. Handlers stay until
 * they are removed or Shutdown clears all fields, and until then the manager keeps their objects
 * reachable.
 */
namespace GameFramework;

public delegate void OnTouchHandle(float x, float y);
public delegate void OnTouchDebugHandle(string text);
/// <summary>
/// Handlers combined in one delegate receive the same list object, so one that changes it changes
/// it for those called after it.
/// </summary>
public delegate void OnMulTouchHandle(int count, List<MulTouchData> touches);
/// <summary>
/// Carries no positions. A listener that needs the last ones must keep them from the earlier calls.
/// </summary>
public delegate void OnMulTouchEndHandle();
public delegate void OnScaleHandle(float scale);
/// <summary>
/// Used for both key down and key up, so a method registered for both can't tell from its argument
/// which of them happened.
/// </summary>
public delegate void OnKeyHandle(Key key);
public delegate void OnKeyHoldHandle(List<Key> keys);

/// <summary>One of several fingers; the id is its place among the touches of the frame.</summary>
public readonly record struct MulTouchData(int id, float x, float y);

// Who listens. The first listener brings the manager to life.
public sealed partial class InputManager
{
    /// <summary>
    /// A field is null while nobody listens, and += and -= accept that. These are plain fields and
    /// not events, so both operators read, combine and write back without a lock, and calls from
    /// several threads at once could lose a handler.
    /// </summary>
    OnTouchHandle? onTouchBegin, onTouchHold, onTouchMove, onTouchEnd, onClick;
    OnTouchDebugHandle? onTouchDebug;
    OnMulTouchHandle? onMulTouchBegin, onMulTouchHold, onMulTouchMove;
    OnMulTouchEndHandle? onMulTouchEnd;
    OnScaleHandle? onScale;
    OnKeyHandle? onKeyUp, onKeyDown;
    OnKeyHoldHandle? onKeyHold;

    /// <summary>
    /// Doesn't check for duplicates: a handler added twice is called twice and must be removed
    /// twice. This holds for all the Add methods below.
    /// </summary>
    public static void AddTouchBeginListener(OnTouchHandle handler) => Instance.onTouchBegin += handler;
    /// <summary>
    /// Finds the handler by its target and method, so pass the same method or a stored delegate; a
    /// lambda written anew doesn't match. An unknown handler changes nothing. Like adding, removing
    /// goes through Instance and not through the field that Shutdown reads.
    /// </summary>
    public static void RemoveTouchBeginListener(OnTouchHandle handler) => Instance.onTouchBegin -= handler;
    public static void AddTouchHoldListener(OnTouchHandle handler) => Instance.onTouchHold += handler;
    public static void RemoveTouchHoldListener(OnTouchHandle handler) => Instance.onTouchHold -= handler;
    public static void AddTouchMoveListener(OnTouchHandle handler) => Instance.onTouchMove += handler;
    public static void RemoveTouchMoveListener(OnTouchHandle handler) => Instance.onTouchMove -= handler;
    public static void AddTouchEndListener(OnTouchHandle handler) => Instance.onTouchEnd += handler;
    public static void RemoveTouchEndListener(OnTouchHandle handler) => Instance.onTouchEnd -= handler;
    public static void AddClickListener(OnTouchHandle handler) => Instance.onClick += handler;
    public static void RemoveClickListener(OnTouchHandle handler) => Instance.onClick -= handler;
    public static void AddTouchDebugListener(OnTouchDebugHandle handler) => Instance.onTouchDebug += handler;
    public static void RemoveTouchDebugListener(OnTouchDebugHandle handler) => Instance.onTouchDebug -= handler;
    public static void AddMulTouchBeginListener(OnMulTouchHandle handler) => Instance.onMulTouchBegin += handler;
    public static void RemoveMulTouchBeginListener(OnMulTouchHandle handler) => Instance.onMulTouchBegin -= handler;
    public static void AddMulTouchHoldListener(OnMulTouchHandle handler) => Instance.onMulTouchHold += handler;
    public static void RemoveMulTouchHoldListener(OnMulTouchHandle handler) => Instance.onMulTouchHold -= handler;
    public static void AddMulTouchMoveListener(OnMulTouchHandle handler) => Instance.onMulTouchMove += handler;
    public static void RemoveMulTouchMoveListener(OnMulTouchHandle handler) => Instance.onMulTouchMove -= handler;
    public static void AddMulTouchEndListener(OnMulTouchEndHandle handler) => Instance.onMulTouchEnd += handler;
    public static void RemoveMulTouchEndListener(OnMulTouchEndHandle handler) => Instance.onMulTouchEnd -= handler;
    public static void AddScaleListener(OnScaleHandle handler) => Instance.onScale += handler;
    public static void RemoveScaleListener(OnScaleHandle handler) => Instance.onScale -= handler;
    public static void AddKeyDownListener(OnKeyHandle handler) => Instance.onKeyDown += handler;
    public static void RemoveKeyDownListener(OnKeyHandle handler) => Instance.onKeyDown -= handler;
    public static void AddKeyUpListener(OnKeyHandle handler) => Instance.onKeyUp += handler;
    public static void RemoveKeyUpListener(OnKeyHandle handler) => Instance.onKeyUp -= handler;
    public static void AddKeyHoldListener(OnKeyHoldHandle handler) => Instance.onKeyHold += handler;
    public static void RemoveKeyHoldListener(OnKeyHoldHandle handler) => Instance.onKeyHold -= handler;

    /// <summary>Forgets all listeners, and doesn't come to life for it.</summary>
    public static void Shutdown()
    {
        // Reads the field directly, because Instance would create a manager just to clear it. Each
        // listener field must be reset below, so a new one has to be added there, or its handlers
        // outlive the shutdown.
        if (instance is not { } manager) return;
        (manager.onTouchBegin, manager.onTouchHold, manager.onTouchMove, manager.onTouchEnd, manager.onClick) = (null, null, null, null, null);
        (manager.onTouchDebug, manager.onMulTouchBegin, manager.onMulTouchHold, manager.onMulTouchMove, manager.onMulTouchEnd) = (null, null, null, null, null);
        (manager.onScale, manager.onKeyUp, manager.onKeyDown, manager.onKeyHold) = (null, null, null, null);
    }
}
