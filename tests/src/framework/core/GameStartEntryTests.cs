/*
 * Checks how GameStartEntry picks and starts a game, and when it pauses and saves it. Start puts
 * the entry and SmallGame on one scene object and steps the game until SmallGame.Running is set.
 * The tests then judge by the log, by AppSetting and by the messages sent.
 */
namespace Tests.Framework.Core;

public sealed class GameStartEntryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("start-entry").FullName;
    readonly HeadlessGame game;
    readonly LogLines log = new();

    public GameStartEntryTests()
    {
        // The game is created with released bundles switched on, so the packed files must exist
        // before it.
        PackedGames.EnsurePacked();
        game = new(new() { DataFolder = folder, BeforeFirstScene = Prepare });
    }

    static void Prepare()
    {
        GameFrameWorkMono.Init();
        AppSetting.IsReleaseAB = true;
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
        Directory.Delete(folder, recursive: true);
    }

    void Start(bool tells = true)
    {
        // The object stays inactive until the fields below are set, so that the entry does not
        // start with its default values.
        var host = new SceneObject("entry", active: false);
        var entry = host.Add<GameStartEntry>();
        host.Add<SmallGame>();
        (entry.AppName, entry.m_AutoSaveData, entry.isShowInitGameLog) = ("small_game", true, tells);
        Scheduler.RunInNextFrame(() => host.SetActive(true));
        Assert.True(game.StepUntil(() => SmallGame.Running != null));
    }

    [Fact]
    public void A_single_game_starts_with_its_own_name_and_logs_its_steps()
    {
        // A single game must ignore this name; the collection test sets the same one and expects
        // it to be used.
        GlobalData.MineAppName = "other_game";
        Start();
        Assert.Equal("small_game", AppSetting.MineGameName);
        string[] steps = ["VersionMondule初始化完成", "UI模块初始化完成，开始初始化其他次级模块", "核心模块初始化完成", "ConfigLoadOver", "开始游戏"];
        // Sorting by position in the log must change nothing. A missing line has position -1, so a
        // missing first step would still pass here; the next check catches that.
        Assert.Equal(steps, steps.OrderBy(step => log.All.FindIndex(line => line.EndsWith(step))));
        Assert.DoesNotContain(steps, step => !log.All.Exists(line => line.EndsWith(step)));
    }

    [Fact]
    public void In_a_collection_the_chosen_game_starts()
    {
        AppSetting.IsGameColletion = true;
        GlobalData.MineAppName = "other_game";
        Start(tells: false);
        Assert.Equal("other_game", AppSetting.MineGameName);
        Assert.DoesNotContain(log.All, line => line.EndsWith("VersionMondule初始化完成"));
    }

    [Fact]
    public void Losing_the_focus_pauses_and_saves_the_game_only_after_play_has_begun()
    {
        var paused = new List<object?>();
        Start();
        // The test counts log lines below, so the log must be on.
        CLog.SetIsShowLog(true);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, args => paused.Add(args![0]));
        GameStartEntry.EnterGame = false;
        HookList.RunFocusHooks(false);
        Assert.Empty(paused);

        GameStartEntry.EnterGame = true;
        HookList.RunFocusHooks(false);
        Assert.Single(log.All, line => line.EndsWith("数据存储完成"));
        HookList.RunFocusHooks(true);
        // While a video is watched, losing the focus still saves but sends no pause message. That
        // is why two saves are expected, yet only the true and false from before.
        GlobalData.IsLookVideo = true;
        HookList.RunFocusHooks(false);
        Assert.Equal([true, false], paused);
        Assert.Equal(2, log.All.Count(line => line.EndsWith("数据存储完成")));
    }

    sealed class Progress : DataManagerBase
    {
        public int Saves { get; private set; }
        public override void OnInit() { }
        public override void OnSave() => Saves++;
        public override void OnRelease() { }
    }

    [Fact]
    public void Leaving_a_game_saves_it_before_the_next_scene_is_loaded()
    {
        Start();
        var progress = DataManagerPool.Instance.AddModel(new Progress(), init: true);
        // No step follows, so the save must happen while the message is being sent.
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        Assert.Equal(1, progress.Saves);
    }

    [Fact]
    public void Without_a_game_component_nothing_starts()
    {
        // Unlike in Start, the object has no SmallGame, so the entry must log the failure and
        // create no module.
        new SceneObject("entry").Add<GameStartEntry>();
        game.Step(10);
        Assert.Contains(log, line => line.EndsWith("游戏启动失败，缺少游戏启动入口脚本"));
        Assert.Empty(GameFrameEntry.GetAllModule());
    }
}
