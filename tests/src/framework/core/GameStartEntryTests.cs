namespace Tests.Framework.Core;

public sealed class GameStartEntryTests : IDisposable
{
    readonly string folder = Directory.CreateTempSubdirectory("start-entry").FullName;
    readonly HeadlessGame game;
    readonly LogLines log = new();

    public GameStartEntryTests()
    {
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
        var host = new SceneObject("entry", active: false);
        var entry = host.Add<GameStartEntry>();
        host.Add<SmallGame>();
        (entry.AppName, entry.m_AutoSaveData, entry.isShowInitGameLog) = ("small_game", true, tells);
        host.SetActive(true);
        Assert.True(game.StepUntil(() => SmallGame.Running != null));
    }

    [Fact]
    public void A_game_outside_a_collection_starts_under_its_own_name_and_tells_its_steps()
    {
        GlobalData.MineAppName = "other_game";
        Start();
        Assert.Equal("small_game", AppSetting.MineGameName);
        string[] steps = ["VersionMondule初始化完成", "UI模块初始化完成，开始初始化其他次级模块", "核心模块初始化完成", "ConfigLoadOver", "开始游戏"];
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
    public void A_lost_focus_pauses_and_saves_once_the_game_was_entered()
    {
        var paused = new List<object?>();
        Start();
        CLog.SetIsShowLog(true);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, args => paused.Add(args![0]));
        GameStartEntry.EnterGame = false;
        HookList.RunFocus(false);
        Assert.Empty(paused);

        GameStartEntry.EnterGame = true;
        HookList.RunFocus(false);
        Assert.Single(log.All, line => line.EndsWith("数据存储完成"));
        HookList.RunFocus(true);
        GlobalData.IsLookVideo = true;
        HookList.RunFocus(false);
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
    public void Leaving_saves_at_once_for_the_program_may_end_before_the_next_scene()
    {
        Start();
        var progress = DataManagerPool.Instance.AddModel(new Progress(), init: true);
        MsgDispatcher.SendMessage(GlobalEventType.ExitGame);
        Assert.Equal(1, progress.Saves);
    }

    [Fact]
    public void Without_a_game_beside_it_nothing_starts()
    {
        new SceneObject("entry").Add<GameStartEntry>();
        game.Step(10);
        Assert.Contains(log, line => line.EndsWith("游戏启动失败，缺少游戏启动入口脚本"));
        Assert.Empty(GameFrameEntry.GetAllModule());
    }
}
