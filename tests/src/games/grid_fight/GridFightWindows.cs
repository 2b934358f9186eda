namespace Tests.Games.GridFight;

sealed class GridFightWindows() : GameWindows("Proj_serka");
