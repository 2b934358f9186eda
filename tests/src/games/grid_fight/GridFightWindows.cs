using Proj_serka.Battle;

namespace Tests.Games.GridFight;

sealed class GridFightWindows : GameWindows
{
    public GridFightWindows() : base("Proj_serka") => With<ReliveUI>(5f);
}
