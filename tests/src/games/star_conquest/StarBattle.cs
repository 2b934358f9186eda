using System.Numerics;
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

    /// <summary>Drags to a point of the screen, where the drag is interrupted: the program loses the focus, or a second finger is lifted at the same time.</summary>
    public static void DragAndInterrupt(this ScriptedPlayer player, Vector2 from, Vector2 to, bool losesFocus)
    {
        const int second = 1;
        var touch = player.Program.Touch;
        touch.Press(from);
        player.RunFrames();
        touch.Move(to);
        player.RunFrames(2);
        if (losesFocus) player.Program.SetFocus(false);
        else
        {
            touch.Press(Vector2.One, second);
            player.RunFrames();
            touch.Release(to);
            touch.Release(Vector2.One, second);
        }
        player.RunFrames(2);
        player.Program.SetFocus(true);
    }

    /// <summary>Returns the position of a tower on the screen.</summary>
    public static Vector2 OnScreen(StarEntity star)
    {
        var place = GameControl.I.GameCamera!.WorldToScreen(star.StartPos);
        return new(place.X, place.Y);
    }
}
