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
        player.WaitUntil(static () => StarLevel.IsHomeOpen, 10, "the home page");
    }

    /// <summary>Enters a level, and waits until its map is built. The battle may still wait for a lesson, heroes or an offer.</summary>
    public static void Enter(this ScriptedPlayer player, int level)
    {
        if (!StarLevel.IsHomeOpen) player.EnterHome();
        StarLevel.Enter(level);
        player.WaitUntil(static () => Level.PlaySate > PlayStateEnum.BeforePlay, 10, "the battle");
    }

    /// <summary>Enters a level, skips its lesson, and waits until the battle is running.</summary>
    public static void Play(this ScriptedPlayer player, int level)
    {
        player.Enter(level);
        if (Level.IsGuideLv && Level.PlaySate == PlayStateEnum.StartPlay) Level.SetPlaySate(PlayStateEnum.Running, true);
        player.WaitUntil(static () => StarLevel.IsRunning, 10, "the fight");
    }

    /// <summary>Drags to a point of the screen, where the program loses the focus before the finger is lifted.</summary>
    public static void DragAndLoseFocus(this ScriptedPlayer player, Vector2 from, Vector2 to)
    {
        player.Program.Touch.Press(from);
        player.RunFrames();
        player.Program.Touch.Move(to);
        player.RunFrames(2);
        player.Program.SetFocus(false);
        player.RunFrames(2);
        player.Program.SetFocus(true);
    }

    /// <summary>Drags while a second finger touches the screen, which is lifted some frames later than the first one.</summary>
    public static void DragWithSecondFinger(this ScriptedPlayer player, Vector2 from, Vector2 to, Vector2 second, int later)
    {
        var touch = player.Program.Touch;
        touch.Press(from);
        player.RunFrames();
        touch.Press(second, 1);
        player.RunFrames();
        touch.Move(to);
        player.RunFrames();
        touch.Release(to);
        if (later > 0) player.RunFrames(later);
        touch.Release(second, 1);
        player.RunFrames(2);
    }

    /// <summary>Returns the position of a tower on the screen.</summary>
    public static Vector2 OnScreen(StarEntity star)
    {
        var place = GameControl.I.GameCamera!.WorldToScreen(star.StartPos);
        return new(place.X, place.Y);
    }
}
