namespace GameFramework;

// Where effects hang that have no place of their own. Made on first need.
public sealed partial class EffectModule
{
    const int LineOrder = 100;

    SceneObject? worldRoot, uiRoot, lineRoot;

    static UIModule Windows => GameFrameEntry.GetModule<UIModule>();

    SceneObject WorldRoot
    {
        get
        {
            if (worldRoot is { IsAlive: true }) return worldRoot;
            worldRoot = new("__WorldEffectRoot");
            worldRoot.KeepAcrossScenes();
            return worldRoot;
        }
    }

    SceneObject UiRoot => uiRoot is { IsAlive: true } ? uiRoot : uiRoot = new("_UIEffectRoot", Windows.canvas);

    SceneObject LineRoot
    {
        get
        {
            if (lineRoot is { IsAlive: true }) return lineRoot;
            lineRoot = new("_LineEffectRoot", Windows.UIRoot.Object);
            var canvas = lineRoot.Add<Canvas>();
            (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, SortingLayers.Names[^1], LineOrder);
            return lineRoot;
        }
    }

    /// <summary>Where the player sees a point of the world, in the space in which lines are measured.</summary>
    public Vector2 WorldToRectLocalPoint(Vector3 world)
    {
        var seen = Windows.UICamera.WorldToScreen(world);
        return LineRoot.Area!.FromScreen(new(seen.X, seen.Y), Windows.UICamera);
    }

    void DestroyRoots()
    {
        foreach (var root in (SceneObject?[])[worldRoot, uiRoot, lineRoot]) root?.Destroy();
        (worldRoot, uiRoot, lineRoot) = (null, null, null);
    }
}
