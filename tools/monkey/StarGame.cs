using Balancing.Star;
using Proj_rivo;
using Proj_rivo.Battle;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_rivo.Player;
using static Proj_rivo.Constant;

namespace Monkeys;

sealed class StarGame : IGame
{
    /// <summary>Buttons that lead to the next battle. The first one that is visible is pressed.</summary>
    static readonly string[] waysOn =
    [
        "NewBtnNext", "NewBtnFasle", "btn_receive2", "btn_receive", "btn_open", "btn_thanks", "btn_normalGold", "btn_normalGold2", "RunBtn", "OKBtn",
        "btn_exit", "btnClose", "ResBtn", "btnNextStep", "btnStay", "btnTrue", "StartBtn", "objMainUnSelected", "btn_back", "close",
    ];

    /// <summary>Seconds after which the sensible player also uses tools to end a battle. He watches videos for tools that he doesn't have.</summary>
    const float Standstill = 240;

    /// <summary>The sensible player in the running battle, or null outside of battles.</summary>
    StarHand? planner;
    /// <summary>Time at which the player starts to use tools.</summary>
    double toolsFrom;

    public string Folder => nameof(Proj_rivo);

    static LocalDataManager Saved => GameModule.LocalData;
    static LevelControl Level => LevelControl.I;
    static List<StarEntity> Towers => Level.Stars;

    public void SetRandomProgress(Random dice, bool isLate)
    {
        var level = Saved.LevelID = isLate ? dice.Next(6, 75) : dice.Next(1, 16);
        Saved.goldNum = dice.Next(3) switch { 0 => 0, 1 => dice.Next(600), _ => 50000 };
        var tools = dice.Next(3) switch { 0 => 0, 1 => 2, _ => 60 };
        foreach (var tool in Tool.All) Saved.GetToolCount(tool) = tools;
        if (dice.Next(2) == 0) (Saved.level_normal, Saved.level_attack, Saved.level_defense) = (dice.Next(1, 9), dice.Next(1, 9), dice.Next(1, 9));
        if (dice.Next(2) == 0)
            foreach (var hero in Saved.dic_heroData.Values.Where(hero => GameModule.Config.dicHero[hero.heroId].unLockLevel <= level))
                (hero.isUnlock, hero.isNew) = (true, false);
        Saved.OnSave();
    }

    public IEnumerable<Possession> Possessions =>
    [
        new("level", Saved.RealLevelID, Lasts: true), new("skins", Saved.dic_playerskin.Values.Count(static skin => skin.isUnlock), Lasts: true),
        new("islands", Saved.dic_sceneMapSkinData.Values.Count(static island => island.isUnlock), Lasts: true),
        new("heroes", Saved.dic_heroData.Values.Count(static hero => hero.isUnlock), Lasts: true),
        new("upgrades", Saved.level_normal + Saved.level_attack + Saved.level_defense, Lasts: true),
        new("gold", Saved.goldNum + Saved.OwedGold), new("tools", Tools.Sum()),
    ];

    static int[] Tools => [.. Tool.All.Select(static tool => Saved.GetToolCount(tool))];

    public string? Fault =>
        Saved.goldNum < 0 || Tools.Min() < 0 ? $"a negative count: gold {Saved.goldNum}, tools {string.Join(' ', Tools)}"
            : Level.PlaySate == PlayStateEnum.StartUI && GameModule.UI.UIList.Count == 0 ? "a home page without windows" : null;

    static bool IsInBattle => Level.PlaySate is PlayStateEnum.Running or PlayStateEnum.PreRunning;

    public Vector2? ChooseRandomPointOnField(Random dice) =>
        IsInBattle && Towers is { Count: > 0 } towers ? GetTowerScreenPoint(towers[dice.Next(towers.Count)]) : null;

    /// <summary>Returns a screen point on the tower's walls, because another tower can cover its base.</summary>
    static Vector2 GetTowerScreenPoint(StarEntity tower) => RemoveDepth(GameControl.I.GameCamera!.WorldToScreen(tower.StartPos + Vector3.UnitY * 0.26f));
    static Vector2 RemoveDepth(Vector3 onScreen) => new(onScreen.X, onScreen.Y);

    public bool PlayStepAndCheckForEnd(Hand hand)
    {
        if (planner != null && Level.PlaySate is PlayStateEnum.Victory or PlayStateEnum.Defeat)
        {
            planner = null;
            return true;
        }
        var isPaused = GameModule.UI.GetUI<Proj_peloPauseUI>() != null;
        if (!isPaused && Level.PlaySate == PlayStateEnum.PreRunning)
        {
            DragHeroToTower(hand);
            hand.TryPressFirstVisible("OKBtn", "btnNextStep");
            return false;
        }
        if (!isPaused && TryFollowGuide(hand)) return false;
        if (isPaused || Level.PlaySate != PlayStateEnum.Running)
        {
            // Press btn_again only after a defeat, because a button with the same name restarts a running battle.
            if (!TryPressHighlightedButton(hand) && (Level.PlaySate != PlayStateEnum.Defeat || !hand.TryPressFirstVisible("btn_again")))
                hand.TryPressFirstVisible(waysOn);
            return false;
        }
        if (planner == null || Clock.UnscaledTime > toolsFrom)
        {
            planner = new(hand.Player, new(1.5f, static style => new PlanningStrategy(style.Pause, blur: 4)) { HasTools = planner != null });
            toolsFrom = Clock.UnscaledTime + Standstill;
        }
        for (var seconds = 0f; seconds < 1 && Level.PlaySate == PlayStateEnum.Running && !Intermission.IsOn;) seconds += planner.PlayStepAndGetDuration();
        return false;
    }

    /// <summary>Presses the button that a lesson on the home page highlights, through the hole in its overlay. Returns false if there is no lesson.</summary>
    static bool TryPressHighlightedButton(Hand hand)
    {
        if (GameModule.UI.GetUI<GuideMaskUI>()?.gameObject?.Get<Outlets>()?.Find("hole") is not { IsActive: true } hole) return false;
        hand.PressTarget(new("hole", ScriptedInput.GetScreenPosition(hole)));
        return true;
    }

    static void DragHeroToTower(Hand hand)
    {
        var list = GameModule.UI.GetUI<Proj_peloPlayUI>()?.gameObject?.Get<Outlets>()?.Find("scvHerosContent");
        if (list?.Children.FirstOrDefault(static card => card.IsActive) is not { } card || HeroControl.I.playerCampTowers is not [var tower, ..]) return;
        hand.DragFinger("hero", ScriptedInput.GetScreenPosition(card), GetTowerScreenPoint(tower));
    }

    /// <summary>Repeats the press or drag that the guide's animated finger shows. Returns false if there is no guide.</summary>
    static bool TryFollowGuide(Hand hand)
    {
        if (GameModule.UI.GetUI<Proj_peloGuideUI>() is not { IsReady: true } guide || guide.gameObject.Get<Outlets>() is not { } outlets) return false;
        if (outlets.Find("guideHand") is not { IsActive: true } finger || outlets.Find("trail") is not { } trail) return false;
        if (!trail.IsActive)
        {
            hand.PressTarget(new("guide", OnScreen(finger)));
            return true;
        }
        var (from, to) = (OnScreen(trail), OnScreen(finger));
        for (var i = 0; i < 60 && trail.IsActive; i++)
        {
            hand.Player.RunFrames();
            if (Vector2.Distance(from, OnScreen(finger)) > Vector2.Distance(from, to)) to = OnScreen(finger);
        }
        hand.DragFinger("guide", from, to);
        return true;

        static Vector2 OnScreen(SceneObject target) => RemoveDepth(GameModule.UI.UICamera.WorldToScreen(target.Position));
    }

    public string State =>
        $"level {Saved.LevelID}, {Level.PlaySate}, time x {Clock.TimeScale}, "
        + $"windows {string.Join(' ', GameModule.UI.UIList.Values.Select(static window => window.GetType().Name))}";
}
