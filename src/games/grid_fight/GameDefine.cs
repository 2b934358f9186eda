namespace Proj_serka;

/// <summary>Grid dimensions, positions of the level camera, and conversions between world, screen and UI coordinates.</summary>
public static class GameDefine
{
    public const bool IsForeign = true;

    /// <summary>Width and depth of a grid cell in world units.</summary>
    public static readonly Vector2 GridSize = new(1.1f, 1.827f);
    /// <summary>Number of rows and columns in the grid of each camp.</summary>
    public static readonly GridCell AreaSize = new(3, 5);
    public const float RayCast_MaxDis = 50;
    /// <summary>Position outside the view of every camera, for objects that must not be visible yet.</summary>
    public static readonly Vector3 OutsideCamreaPos = new(-9999, -9999, 0);

    public static readonly int
        UILayer_Guide = SortingLayers.GetIndexOrDefault("UIAlert"),
        Layer_Default = Layers.GetOrCreate("Default"),
        Layer_Player = Layers.GetOrCreate("GamePlayer1"),
        Layer_Enemy = Layers.GetOrCreate("Enemy1"),
        Layer_Plane = Layers.GetOrCreate("Scenes2");

    public const float LevelOverShowTime = 2, UI_Next_ShowTime = 1.5f, UI_Next_AnimaTime = 0.5f;

    public static readonly Vector3
        ScenePos = new(0, -0.11f, 0),
        SceneCameraPos = new(0, 11.41f, -18.19f), SceneCameraRoate = new(36, 0, 0),
        SceneCameraEndPos = new(0, 11.4f, -18.2f), SceneCameraEndRotate = new(33.71f, 0, 0),
        SceneCameraBagPos = new(0, 13.79f, -13.1f), SceneCameraBagRotate = new(61, 0, 0);
    public const float SceneCameraAnimaTime = 0.8f;

    public const long LParam = 10000, KPram = 1000;

    /// <summary>Formats a number for the player. From 10,000 on, the last digits are replaced by a unit letter: 12,345 becomes 12K.</summary>
    public static string LongToString(long number)
    {
        if (number < LParam) return number.ToString();
        var (unit, letter) = (KPram, 0);
        while (letter < Letters.Length - 1 && number / unit >= LParam) (unit, letter) = (unit * KPram, letter + 1);
        return $"{number / unit}{Letters[letter]}";
    }

    const string Letters = "KMBTP";

    // Coordinates in the root of all windows

    static RectTransform? uiRoot;
    static Camera? uiCamera;
    static EventSystem? eventSystem;
    static List<Hit>? raycastResults;

    public static RectTransform UIRoot => uiRoot is { IsAlive: true } ? uiRoot : uiRoot = GameModule.UI.UIRoot;
    public static Camera UICamera => uiCamera is { IsAlive: true } ? uiCamera : uiCamera = GameModule.UI.UICamera;

    /// <summary>Converts a world position, as seen by the level camera, to coordinates in the root of all windows.</summary>
    public static Vector2 WorldPosToUI(Vector3 worldPos) => ScreenPointToLocalUI(LevelControl.I.LevelCamera.WorldToScreen(worldPos));
    public static Vector2 WorldPosToUI(RectTransform rectangle) => ScreenPointToLocalUI(UICamera.WorldToScreen(rectangle.Object.Position));
    public static Vector2 ScreenPointToLocalUI(Vector3 screenPoint) => ScreenPointToLocalUI(new Vector2(screenPoint.X, screenPoint.Y));
    public static Vector2 ScreenPointToLocalUI(Vector2 screenPoint) => UIRoot.FromScreen(screenPoint, UICamera);

    /// <summary>
    /// Returns the elements of the open window T that are under the pointer, or null if that window isn't open. The next call reuses the list.
    /// </summary>
    public static List<Hit>? RayCastToUI<T>() where T : BaseUI
    {
        if (eventSystem is not { IsAlive: true }) (eventSystem, raycastResults) = (EventSystem.Current, []);
        if (GameModule.UI.GetUI<T>()?.gameObject is not { IsAlive: true } window) return null;
        if (eventSystem == null || window.Get<HitTester>() == null || window.Get<Canvas>() is not { } canvas) return null;
        eventSystem.HitTest(Input.PointerPosition, raycastResults!, canvas);
        return raycastResults;
    }

    public static void Vibration() => SDKToolManager.Instance?.VibrateStatic_Override(15, 1);

    public static void Dispose() => (uiRoot, uiCamera, eventSystem, raycastResults) = (null, null, null, null);
}
