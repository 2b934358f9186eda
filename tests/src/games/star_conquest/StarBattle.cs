using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest;

/// <summary>Starts levels for a ScriptedPlayer, as the home page's button does.</summary>
static class StarBattle
{
    public static LevelControl Level => LevelControl.I;

    public static void EnterHome(this ScriptedPlayer player)
    {
        player.Start(nameof(Proj_rivo));
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.StartUI, 10, "the home page");
    }

    /// <summary>Enters a level, and waits until its map is built. The battle may still wait for a lesson, heroes or an offer.</summary>
    public static void Enter(this ScriptedPlayer player, int level)
    {
        if (Level.PlaySate != PlayStateEnum.StartUI) player.EnterHome();
        GameModule.LocalData.LevelID = level;
        Level.SetPlaySate(PlayStateEnum.Enter, false);
        player.WaitUntil(static () => Level.PlaySate > PlayStateEnum.BeforePlay, 10, "the battle");
    }

    /// <summary>Enters a level, skips its lesson, and waits until the battle is running.</summary>
    public static void Play(this ScriptedPlayer player, int level)
    {
        player.Enter(level);
        if (Level.IsGuideLv && Level.PlaySate == PlayStateEnum.StartPlay) Level.SetPlaySate(PlayStateEnum.Running, true);
        player.WaitUntil(static () => Level.PlaySate == PlayStateEnum.Running, 10, "the fight");
    }
}
