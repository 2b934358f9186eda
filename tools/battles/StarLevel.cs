using Proj_rivo;
using static Proj_rivo.Constant;

namespace Playing;

/// <summary>Starts levels of star-conquest for tools and tests, as the home page's button does.</summary>
public static class StarLevel
{
    public static bool IsHomeOpen => LevelControl.I.PlaySate == PlayStateEnum.StartUI;
    public static bool IsRunning => LevelControl.I.PlaySate == PlayStateEnum.Running;

    /// <summary>Enters a level from the home page. The battle begins later, when the map is built and the player has seen lessons and offers.</summary>
    public static void Enter(int level)
    {
        GameModule.LocalData.LevelID = level;
        LevelControl.I.SetPlaySate(PlayStateEnum.Enter, false);
    }
}
