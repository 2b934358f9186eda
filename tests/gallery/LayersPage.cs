/*
 * Demonstrates how sorting decides what covers what. Raise gives the window, the pop-up and the
 * cover a canvas with a sorting layer of its own, while the tower is a mesh sorted directly. The
 * pop-up and the cover are built once, start hidden, and are switched by buttons.
 */
namespace Gallery;

/// <summary>A window, an effect over it, a pop-up over both, and a cover that leaves one button open.</summary>
static class LayersPage
{
    public static void Build(SceneObject page)
    {
        var window = Parts.Panel(page, "Window", 0, 0, 640, 920);
        Raise(window, "UIWindow", 10);
        var tower = new SceneObject("Tower", window) { LocalPosition = new(0, -60, -300), LocalScale = new(110), LocalAngles = new(-20, 0, 0) }.Add<MeshView>();
        (tower.Mesh, tower.Colour, tower.SortingLayer, tower.SortingOrder) = (Assets.Find<Mesh>("Keep3"), Colour.Rgb(0xEE4B55), "UIWindow", 15);
        tower.Object.Add<Turning>();

        var popUp = Parts.Panel(page, "Pop-up", 0, -40, 480, 420);
        Raise(popUp, "UIPopup", 0);
        Parts.Text(popUp, "The tower stands between the window and me.", 32, 0, 30, 400, 160, Parts.Brown).Wraps = true;
        Parts.Button(popUp, "Green", "Close", 0, -130, 240, 90, () => popUp.SetActive(false));
        popUp.SetActive(false);
        var open = Parts.Button(window, "Green", "Pop up", -150, -360, 260, 100, () => popUp.SetActive(true));

        var cover = Parts.Place(page, "Cover", 0, -20, 720, 1280).Add<HoleCover>();
        Raise(cover.Object, "UIStory", 0);
        (cover.Colour, cover.Hole, cover.Radius, cover.Margin) = (Colour.Rgb(0x0B1433, 0.7f), open.Object, 44, 12);
        cover.Object.SetActive(false);
        Parts.Button(window, "Violet", "Guide", 150, -360, 260, 100, () => cover.Object.SetActive(true));
        // A second handler on the same button: a press shows the pop-up and also ends the guide,
        // whose hole leaves this button reachable.
        open.Clicked += () => cover.Object.SetActive(false);
    }

    /// <summary>
    /// The canvas takes part in sorting by itself only because OverridesSorting is set. It gets its
    /// own HitTester, like the main canvas in GalleryScene.
    /// </summary>
    static void Raise(SceneObject target, string layer, int order)
    {
        var canvas = target.Add<Canvas>();
        (canvas.OverridesSorting, canvas.SortingLayer, canvas.SortingOrder) = (true, layer, order);
        target.Add<HitTester>();
    }

    sealed class Turning : Component
    {
        /// <summary>
        /// Scaled by the frame time, so the speed doesn't depend on the frame rate: a frame of 0.05
        /// turns it by 2.
        /// </summary>
        protected override void OnFrame() => Object.Turn(new(0, 40 * Clock.Delta, 0));
    }
}
