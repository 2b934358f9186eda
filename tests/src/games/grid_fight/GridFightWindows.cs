using Proj_serka.Battle;
using Proj_serka.Shop;

namespace Tests.Games.GridFight;

sealed class GridFightWindows : GameWindows
{
    public GridFightWindows() : base("Proj_serka")
    {
        With<ReliveUI>(5f);
        With<NewCharacterUI>(107);
        With<NewMapUI>(2);
        With<OfflineUI>(1200L);
        With<SupplyUI>(1200L);
    }
}
