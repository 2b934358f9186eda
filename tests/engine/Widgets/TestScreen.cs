/*
 * Provides the scene and the event log that the widget tests share. TestScreen starts a headless
 * game, then adds an overlay canvas with a HitTester and an object with the EventSystem, and
 * disposing it disposes the game. Place puts a widget at a given centre, and Record does the same
 * with an Image and adds a Recorder. Recorders append the name of their object and the event to
 * one static list, which Taken reads and empties.
 */
using System.Numerics;

namespace Tests.Engine.Widgets;

/// <summary>A headless game with one canvas that covers the screen and an event system, for tests of widgets.</summary>
sealed class TestScreen : IDisposable
{
    public TestScreen()
    {
        Game = new(new());
        Canvas = new SceneObject("canvas").Add<Canvas>();
        Canvas.Kind = CanvasKind.Overlay;
        Canvas.Object.Add<HitTester>();
        Events = new SceneObject("events").Add<EventSystem>();
    }

    public HeadlessGame Game { get; }
    public Canvas Canvas { get; }
    public EventSystem Events { get; }

    /// <summary>Creates a widget with its centre at (x, y), measured from the lower left corner of its parent.</summary>
    public static T Place<T>(SceneObject parent, string name, float x, float y, float width = 100, float height = 100) where T : Component, new()
    {
        var part = new SceneObject(name, parent).Add<T>();
        // Adding T may already have given the object a RectTransform, for example when T is
        // RectTransform itself, so one is added only if it is missing.
        var area = part.Object.RectTransform ?? part.Object.Add<RectTransform>();
        // With both anchors in the lower left corner of the parent, the offsets are simply the
        // corners of the widget: centre (200, 300) and size 100 by 100 give (150, 250) and (250,
        // 350).
        area.SetAnchorsAndOffsets(Vector2.Zero, Vector2.Zero, new(x - width / 2, y - height / 2), new(x + width / 2, y + height / 2));
        return part;
    }

    public T Place<T>(string name, float x, float y, float width = 100, float height = 100) where T : Component, new() =>
        Place<T>(Canvas.Object, name, x, y, width, height);

    public Recorder Record(string name, float x, float y, float width = 100, float height = 100, SceneObject? parent = null) =>
        Place<Image>(parent ?? Canvas.Object, name, x, y, width, height).Object.Add<Recorder>();

    public void Dispose() => Game.Dispose();
}

/// <summary>Handles all input events and records them in a list shared by all recorders.</summary>
sealed class Recorder : Component, IPointerEnter, IPointerExit, IPointerDown, IPointerUp, IPointerClick,
    IDragBegin, IDrag, IDragEnd, IDrop, ISelected, IDeselected, IUpdateSelected, IMove, ISubmit
{
    /// <summary>
    /// One list for all recorders preserves the order of events between different widgets. Tests
    /// may also add their own entries.
    /// </summary>
    public static List<string> Calls { get; } = [];
    /// <summary>
    /// Returns an empty string if nothing happened since the last call, which is how tests assert
    /// silence.
    /// </summary>
    public static string Taken()
    {
        var all = string.Join(", ", Calls);
        Calls.Clear();
        return all;
    }

    void Note(string what) => Calls.Add(Object.Name + " " + what);
    public void OnPointerEnter(PointerEvent pointer) => Note("enter");
    public void OnPointerExit(PointerEvent pointer) => Note("exit");
    public void OnPointerDown(PointerEvent pointer) => Note("down");
    public void OnPointerUp(PointerEvent pointer) => Note("up");
    public void OnPointerClick(PointerEvent pointer) => Note("click");
    public void OnDragBegin(PointerEvent pointer) => Note("begin drag");
    public void OnDrag(PointerEvent pointer) => Note("drag");
    public void OnDragEnd(PointerEvent pointer) => Note("end drag");
    /// <summary>
    /// The note goes to the widget that receives the drop and names the one that was dragged.
    /// </summary>
    public void OnDrop(PointerEvent pointer) => Note("drop of " + pointer.Dragged?.Name);
    public void OnSelected() => Note("selected");
    public void OnDeselected() => Note("deselected");
    public void OnFrameWhileSelected() => Note("update");
    public void OnMove(Vector2 direction) => Note("move " + direction);
    public void OnSubmit() => Note("submit");
}
