using CommonGameModule;
using CommonGameModule.Activity;

namespace Tests.Games.Festival;

/// <summary>A test activity that starts and ends on certain dates.</summary>
public sealed class SpringFair : ActivityBase
{
    public int Frames { get; private set; }

    protected override void OnFirstInit() => Frames = 0;
    public override void Update() => Frames++;
    protected override void OnDispose() { }
}

/// <summary>A test activity that depends on the player's statistics.</summary>
public sealed class HarvestFair : ActivityBase
{
    protected override void OnFirstInit() { }
    public override void Update() { }
    protected override void OnDispose() { }
}

[ActivityResgister(FestivalGame.Harvest)]
public sealed class HarvestBarn : NetStateDataManagerBase
{
    public string Calls { get; private set; } = "";

    public override void OnInit() => Calls += "init ";
    public override void OnSave() => Calls += "save ";
    public override void OnRelease() => Calls += "release ";
}

public sealed class HomeUI : BaseUI
{
    public HomeUI() => UINode = EUINode.UIMain;
}

public abstract class FestivalUI : BaseUI
{
    public override string UIPath => "Festival/FestivalUI";
    protected override void OpenLater() => Get<Button>("btnClose").AddClick(CloseSelf);
}

public sealed class SpringNoticeUI : FestivalUI;
public sealed class SpringUI : FestivalUI;
public sealed class HarvestNoticeUI : FestivalUI;
public sealed class HarvestUI : FestivalUI;

/// <summary>A test game with activities. Its date is in March 2025.</summary>
sealed class FestivalGame : IDisposable
{
    public const int Spring = (int)ActivityID.season, Harvest = 4001, LateHarvest = 4002;

    public FestivalGame()
    {
        PackedGames.EnsurePacked();
        if (!Utility.AssemblyUtility.GameAssemblies.Contains("Tests")) Utility.AssemblyUtility.GameAssemblies.Add("Tests");
        Player = new();
    }

    public ScriptedPlayer Player { get; }
    public HomeUI Home { get; private set; } = null!;

    public void Dispose()
    {
        Utility.AssemblyUtility.GameAssemblies.Remove("Tests");
        Player.Dispose();
    }

    /// <summary>Enters the game on a day of March 2025 and initialises the activities, as a real game does at its start.</summary>
    public void Enter(int day, bool withServers = false)
    {
        Player.Start("festival_game");
        SetDate(day);
        ActivityControl.I.isUseServer = withServers;
        GameStatisticsControl.I.OnInit();
        ActivityExtend.RegisterCustomActivity<SpringFair>(Spring);
        ActivityExtend.RegisterCustomActivity<HarvestFair>(Harvest);
        ActivityExtend.RegisterCustomActivity<HarvestFair>(LateHarvest);
        ActivityExtend.BindPopUI(Spring, typeof(SpringNoticeUI), typeof(SpringUI));
        ActivityExtend.BindPopUI(Harvest, typeof(HarvestNoticeUI), typeof(HarvestUI));
        GameFrameEntry.GetModule<UIModule>().Show<HomeUI>();
        Home = Player.WaitFor<HomeUI>();
        ActivityControl.I.Init(Home);
    }

    /// <summary>Connects buttons and labels with activities that are already running.</summary>
    public void Bind()
    {
        ActivityExtend.BindActivity(Spring, Home.Get<Button>("btnSpring"), Home.Get<Label>("springSoon"));
        ActivityExtend.BindActivity(Harvest, Home.Get<Button>("btnHarvest"), Home.Get<Label>("harvestSoon"));
    }

    /// <summary>Changes the date to a day of March 2025. Days after the 31st continue in April.</summary>
    public void SetDate(int day, int hour = 13)
    {
        Clock.SetUtcNow(new DateTime(2025, 3, 1, hour, 0, 0, DateTimeKind.Local).AddDays(day - 1).ToUniversalTime());
        Player.RunSeconds(1.5f);
    }

    public static ActivityState StateOf(int id) => ActivityControl.I.GetActivity<ActivityBase>(id)!.data!.state;

    public void Close<T>() where T : BaseUI
    {
        Player.WaitFor<T>();
        Player.Tap(typeof(T).Name + "/BtnClose");
        Player.WaitUntil(() => !Player.IsOpen<T>());
    }
}
