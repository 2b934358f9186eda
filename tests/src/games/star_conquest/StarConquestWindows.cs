namespace Tests.Games.StarConquest;

sealed class StarConquestWindows() : GameWindows("Proj_rivo");
