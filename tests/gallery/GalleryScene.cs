/*
 * Builds the whole scene in code: events, backdrop, a canvas with its own camera, then the pages
 * and a bar with a tab for each. A page is hidden before it is filled, and its tab shows or hides
 * it through ValueChanged. The label behind Tell is made last, so page builders may attach
 * handlers that call Tell, but must not call it while they build.
 */
namespace Gallery;

/// <summary>
/// Every kind of widget on one screen, to be clicked through by a person ("dotnet run --project tests/gallery")
/// and played by a test. What happened last stands at the top.
/// </summary>
public static class GalleryScene
{
    /// <summary>
    /// Unset until Build reaches its last line; Tell and Happened fail before that.
    /// </summary>
    static Label happened = null!;

    public static string Happened => happened.Text;
    public static void Tell(string what) => happened.Text = what;

    /// <summary>
    /// The first argument selects the page to open and must equal a page name, such as "Texts".
    /// With no argument, or an unknown one, Build turns no tab on.
    /// </summary>
    public static GameOptions Options(params string[] arguments) => new()
    {
        Title = "Gallery",
        FirstScene = "Gallery",
        DataFolder = Path.Combine(Path.GetTempPath(), "gallery-data"),
        BeforeFirstScene = () => Scenes.Define("Gallery", _ => Build(arguments.FirstOrDefault())),
    };

    static void Build(string? firstPage)
    {
        new SceneObject("Events").Add<EventSystem>();
        Backdrop.Build();
        var screen = AddCanvas();
        var pages = new (string Name, string Picture, Action<SceneObject> Build)[]
        {
            ("Controls", "Icons/check", ControlsPage.Build), ("Texts", "star", TextsPage.Build), ("List", "Icons/lock", ListPage.Build),
            ("Drag", "coin", DragPage.Build), ("Layers", "Icons/play", LayersPage.Build),
        };
        var bar = Parts.Picture(screen, "panel", 0, -574, 840, 170);
        var tabs = bar.Add<ToggleGroup>();
        for (var i = 0; i < pages.Length; i++)
        {
            var (name, picture, build) = pages[i];
            var page = Parts.Place(screen, name, 0, 20, 672, 960);
            page.SetActive(false);
            build(page);
            // 2 is the middle index of five pages, so the tabs stand at -276, -138, 0, 138 and
            // 276. Another page needs a new middle.
            var tab = AddTab(bar, name, picture, (i - 2) * 138);
            // Must come before IsOn is set below, so that turning on the first tab also shows its
            // page.
            tab.ValueChanged += page.SetActive;
            tab.Group = tabs;
            if (name == firstPage) tab.IsOn = true;
        }
        Parts.Picture(screen, "panel", 0, 574, 640, 64);
        happened = Parts.Text(screen, "Press anything", 30, 0, 574, 600, 50);
    }

    static SceneObject AddCanvas()
    {
        var canvas = new SceneObject("Screen").Add<Canvas>();
        canvas.Object.Layer = Layers.Ui;
        canvas.Object.Add<CanvasScaler>();
        canvas.Object.Add<HitTester>();
        // This camera draws only objects on the UI layer, and clears only depth, so that what was
        // drawn before it stays visible behind the widgets.
        var eye = new SceneObject("UICamera", canvas.Object).Add<Camera>();
        (eye.Orthographic, eye.Size, eye.Depth, eye.Clear, eye.Mask) = (true, 6.4f, 10, ClearKind.DepthOnly, 1u << Layers.Ui);
        (canvas.Kind, canvas.Camera) = (CanvasKind.Camera, eye);
        return canvas.Object;
    }

    static Toggle AddTab(SceneObject bar, string name, string picture, float x)
    {
        var tab = Parts.Place(bar, "Tab" + name, x, 4, 132, 150);
        tab.Add<TouchArea>();
        // Made before the icon and the name, so that it lies behind them. Its top is at 16 + 86 =
        // 102, which is 27 above that of the tab, at 75.
        var raised = Parts.Picture(tab, "blue", 0, 16, 132, 172);
        Parts.Picture(tab, picture, 0, 20, 56, 56).Get<Image>()!.KeepsAspect = true;
        Parts.Text(tab, name, 25, 0, -44, 124, 40);
        var toggle = tab.Add<Toggle>();
        toggle.Mark = raised;
        return toggle;
    }
}
