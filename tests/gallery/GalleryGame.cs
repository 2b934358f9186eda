/*
 * Boots the gallery. Options names the first scene and defines it shortly before it is needed;
 * that scene runs Begin, which sets the languages and passes control to GameFrameEntry. The
 * overrides of GalleryGame then cover loading, configuration and the opening of the home page.
 * GalleryComponents, named by the assembly attribute, links component types to the names used for
 * them in content.
 */
using Gallery;

[assembly: ComponentList(typeof(GalleryComponents))]

namespace Gallery;

/// <summary>
/// A small game that shows all widgets and common templates. Developers can try them out with "dotnet run --project tests/gallery"; tests play
/// the game automatically.
/// </summary>
public sealed class GalleryGame : IGameStart
{
    public const string Name = "gallery";

    /// <summary>
    /// Joins the lists of the UI assembly and of this one. TestGames.Pack goes through the same
    /// lists before it packs, so a component missing here is missing there too.
    /// </summary>
    public static IReadOnlyList<IComponentList> Components { get; } =
        [.. ComponentListAttribute.CreateLists(typeof(UIModule).Assembly), .. ComponentListAttribute.CreateLists(typeof(GalleryGame).Assembly)];

    public static GameOptions Options(string dataFolder, params IReadOnlyList<IInputDevice> devices) => new()
    {
        Title = "Gallery",
        FirstScene = "Gallery",
        DataFolder = dataFolder,
        Components = Components,
        Devices = devices,
        BeforeFirstScene = () =>
        {
            APPInfo.InitializeApp();
            Scenes.Define("Gallery", _ => Begin());
        },
    };

    /// <summary>
    /// The languages are set before StartGame, so that they are in place when the framework starts.
    /// </summary>
    static void Begin()
    {
        (GlobalData.localELangLibrary, GlobalData.appDefaultLangType) = (LocalELangLibrary.ZH_CN | LocalELangLibrary.EN, ELangType.EN);
        GameFrameEntry.StartGame(Name, "");
    }

    public override void InitPatchManager() => LoadingUIShow();

    public override void InitConfig(ResourcesInfo resources)
    {
        (ConfigRead.configRes, ConfigRead.IsUserEngineJson) = (resources, true);
        // Nothing here has to be waited for, so the end of the configuration is reported at once.
        InitConfigOver();
    }

    public override void StartGame()
    {
        IapManager.Instance!.RegisterProducts([new("Gold", "gallery.gold", "Gold", "", "6.00", "¥")], HomeUI.ShowMessage);
        GameFrameEntry.GetModule<UIModule>().Show<HomeUI>();
        GallerySounds.Initialize();
        TransitionAnima.I.Show();
    }
}

public sealed class GalleryComponents : IComponentList
{
    public void AddComponentTypes()
    {
        ComponentTypes.Add<GalleryGame>("gallery-game");
        ComponentTypes.Add<Coin>("coin");
        // The two functions read and write Count under the name "count". Chest.OnDrop needs that
        // label, so a layout with a chest must set it.
        ComponentTypes.Add<Chest>("chest")
            .With("count", c => c.Count, (c, v) => c.Count = v);
        ComponentTypes.Add<Turning>("turning");
    }
}
