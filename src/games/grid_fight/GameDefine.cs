namespace Proj_serka;

/// <summary>The measures of the field, the places of the level's camera, and the ways between world, screen and windows.</summary>
public static class GameDefine
{
    public const bool IsForeign = true;

    /// <summary>Width and depth of a cell.</summary>
    public static readonly Vector2 GridSize = new(1.1f, 1.827f);
    /// <summary>Rows and columns of one camp.</summary>
    public static readonly GridCell AreaSize = new(3, 5);
    public const float RayCast_MaxDis = 50;
    /// <summary>No camera sees it.</summary>
    public static readonly Vector3 OutsideCamreaPos = new(-9999, -9999, 0);

    public static readonly int
        UILayer_Guide = SortingLayers.IndexOf("UIAlert"),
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

    /// <summary>Five digits and more lose their last ones to a letter: 12K.</summary>
    public static string LongToString(long number)
    {
        if (number < LParam) return number.ToString();
        var (unit, letter) = (KPram, 0);
        while (letter < Letters.Length - 1 && number / unit >= LParam) (unit, letter) = (unit * KPram, letter + 1);
        return $"{number / unit}{Letters[letter]}";
    }

    const string Letters = "KMBTP";

    // Points of the windows' root.

    static RectTransform? uiRoot;
    static Camera? uiCamera;
    static EventSystem? eventSystem;
    static List<Hit>? raycastResults;

    public static RectTransform UIRoot => uiRoot is { IsAlive: true } ? uiRoot : uiRoot = GameFrameEntry.GetModule<UIModule>().UIRoot;
    public static Camera UICamera => uiCamera is { IsAlive: true } ? uiCamera : uiCamera = GameFrameEntry.GetModule<UIModule>().UICamera;

    /// <summary>Where the level's camera sees a place of the world.</summary>
    public static Vector2 WorldPosToUI(Vector3 worldPos) => ScreenPointToLocalUI(LevelControl.I.LevelCamera.WorldToScreen(worldPos));
    public static Vector2 WorldPosToUI(RectTransform rectangle) => ScreenPointToLocalUI(UICamera.WorldToScreen(rectangle.Object.Position));
    public static Vector2 ScreenPointToLocalUI(Vector3 screenPoint) => ScreenPointToLocalUI(new Vector2(screenPoint.X, screenPoint.Y));
    public static Vector2 ScreenPointToLocalUI(Vector2 screenPoint) => UIRoot.FromScreen(screenPoint, UICamera);

    /// <summary>What of an open window lies under the pointer, in a list that the next call fills again; none while it is closed.</summary>
    public static List<Hit>? RayCastToUI<T>() where T : BaseUI
    {
        if (eventSystem is not { IsAlive: true }) (eventSystem, raycastResults) = (EventSystem.Current, []);
        if (GameFrameEntry.GetModule<UIModule>().GetUI<T>()?.gameObject is not { IsAlive: true } window) return null;
        if (eventSystem == null || window.Get<HitTester>() == null || window.Get<Canvas>() is not { } canvas) return null;
        eventSystem.HitTest(Input.PointerPosition, raycastResults!, canvas);
        return raycastResults;
    }

    public static void Vibration() => SDKToolManager.Instance?.VibrateStatic_Override(15, 1);

    public static void Dispose() => (uiRoot, uiCamera, eventSystem, raycastResults) = (null, null, null, null);
}
