/*
 * Attaches callbacks to widgets in two ways. The events of buttons, toggles, dropdowns, scroll
 * views, sliders and input fields gather subscribers, so attaching the same callback twice makes
 * it run twice. Scene objects go through EventListener or DragEventListener instead, where each
 * kind of event has one slot that the next call overwrites. The overloads for Component only pass
 * on to the component's Object and so share that slot.
 */
using System.Numerics;

namespace GameFramework;

/// <summary>What windows and list items do with widgets all the time.</summary>
public static partial class UIExtension
{
    /// <summary>Beside the listeners that are there. Everybody may hear of the click by a message.</summary>
    public static void AddClick(this Button button, Action action) => button.Clicked += () =>
    {
        // Runs before the message goes out, so receivers see what the action has changed; if it
        // throws, the message isn't sent.
        action();
        MsgDispatcher.SendMessage(GlobalEventType.GF_UIButtonClick, button);
    };

    // On everything else, one callback for each kind: a new one takes the place of the old.
    public static void AddClick(this SceneObject target, Action action) => EventListener.Get(target).onClick = _ => action();
    /// <summary>
    /// The lambda holds the value that arg1 has now; a later assignment to the caller's variable
    /// doesn't reach the callback.
    /// </summary>
    public static void AddClick<T1>(this SceneObject target, Action<T1> action, T1 arg1) => EventListener.Get(target).onClick = _ => action(arg1);
    public static void AddClick<T1, T2>(this SceneObject target, Action<T1, T2> action, T1 arg1, T2 arg2) =>
        EventListener.Get(target).onClick = _ => action(arg1, arg2);
    public static void AddClick(this SceneObject target, PointerDataArgDelegate action, object? arg = null) =>
        EventListener.Get(target).onClick = pointer => action(arg, pointer);

    /// <summary>
    /// The declared type picks the overload: a button held as a Component, or given an action with
    /// arguments, lands in the single slot and sends no GF_UIButtonClick.
    /// </summary>
    public static void AddClick(this Component target, Action action) => target.Object.AddClick(action);
    public static void AddClick<T1>(this Component target, Action<T1> action, T1 arg1) => target.Object.AddClick(action, arg1);
    public static void AddClick<T1, T2>(this Component target, Action<T1, T2> action, T1 arg1, T2 arg2) => target.Object.AddClick(action, arg1, arg2);
    public static void AddClick(this Component target, PointerDataArgDelegate action, object? arg = null) => target.Object.AddClick(action, arg);

    public static void AddEnter(this SceneObject target, Action action) => EventListener.Get(target).onEnter = _ => action();
    public static void AddEnter(this Component target, Action action) => target.Object.AddEnter(action);
    public static void AddExit(this SceneObject target, Action action) => EventListener.Get(target).onExit = _ => action();
    public static void AddExit(this Component target, Action action) => target.Object.AddExit(action);
    public static void AddDown(this SceneObject target, Action action) => EventListener.Get(target).onDown = _ => action();
    public static void AddUp(this SceneObject target, Action action) => EventListener.Get(target).onUp = _ => action();
    /// <summary>
    /// Get also sets the listener's arg, here to null, since none is passed.
    /// </summary>
    public static void AddDragEnd(this SceneObject target, Action action) => DragEventListener.Get(target).onEndDrag = _ => action();

    public static void AddChange(this Toggle toggle, Action<bool, Toggle> action) => toggle.ValueChanged += on => action(on, toggle);
    public static void AddChange(this Dropdown dropdown, Action<int> action) => dropdown.ValueChanged += action;
    public static void AddChange(this ScrollView view, Action<Vector2> action) => view.Scrolled += action;
    public static void AddChange(this Slider slider, Action<float> action) => slider.ValueChanged += action;
    public static void AddChange(this InputField field, Action<string> action) => field.ValueChanged += action;
}
