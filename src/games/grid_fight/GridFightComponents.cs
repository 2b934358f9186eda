/*
 * The assembly attribute names the class as a component list, and AddComponentTypes ties each
 * template name to a component class.
 */
[assembly: ComponentList(typeof(Proj_serka.GridFightComponents))]

namespace Proj_serka;

/// <summary>Registers the components of the grid-fight game that templates can use.</summary>
public sealed class GridFightComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // Templates refer to components by these strings, so a name changed here must be changed
        // there too.
        ComponentTypes.Add<MineGameMain>("grid-main");
        ComponentTypes.Add<HPAdapt>("grid-upright");
        // With exposes one property under a template name, through a getter and a setter that
        // receive the component.
        ComponentTypes.Add<SceneMoveMono>("grid-drift")
            .With("area", m => m.moveArea, (m, v) => m.moveArea = v);
        ComponentTypes.Add<Battle.CoinFlight>("grid-coins")
            .With("pattern", c => c.Pattern, (c, v) => c.Pattern = v);
        ComponentTypes.Add<Battle.FreeFighterButton>("grid-free-fighter");
        ComponentTypes.Add<Battle.HealthBalance>("grid-health")
            .With("player", h => h.Player, (h, v) => h.Player = v)
            .With("enemy", h => h.Enemy, (h, v) => h.Enemy = v)
            .With("player-count", h => h.PlayerCount, (h, v) => h.PlayerCount = v)
            .With("enemy-count", h => h.EnemyCount, (h, v) => h.EnemyCount = v);
    }
}
