/*
 * Connects the names that templates use with the component classes of this game. The attribute on
 * the assembly names StarComponents as the list, and AddComponentTypes then registers the entry
 * component, the scene, the battle and the widgets. Each Add ties a name to a class, and each With
 * adds a property by its name, a getter and a setter. The names are plain strings that the
 * compiler can't compare with the templates, so a change here has to be made in the templates too.
 */
using Proj_rivo;
using Proj_rivo.RedDot;

[assembly: ComponentList(typeof(StarComponents))]

namespace Proj_rivo;

/// <summary>The components of star-conquest that templates can use, and the names of their properties.</summary>
public sealed class StarComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // The class that starts the game is a component as well, so a template can contain it like
        // the others.
        ComponentTypes.Add<MineGameMain>("star-game");
        RegisterSceneComponentTypes();
        RegisterBattleComponentTypes();
        RegisterWidgetComponentTypes();
    }

    static void RegisterSceneComponentTypes()
    {
        // The name in a template is independent of the C# member: "grounds" sets SceneRoot, and
        // "general-stand" sets NormalGroup. A member can be renamed without touching the
        // templates, but its string can't. The three stands have a second set of properties,
        // ending in "-eyes", which is set separately.
        ComponentTypes.Add<GameSceneMono>("star-scene")
            .With("game-camera", s => s.GameCamera, (s, v) => s.GameCamera = v)
            .With("home-camera", s => s.HomeCamera, (s, v) => s.HomeCamera = v)
            .With("boss-camera", s => s.BossCamera, (s, v) => s.BossCamera = v)
            .With("skin-camera", s => s.HomeSkinCamera, (s, v) => s.HomeSkinCamera = v)
            .With("game", s => s.GameScene, (s, v) => s.GameScene = v)
            .With("home", s => s.HomeScene, (s, v) => s.HomeScene = v)
            .With("boss", s => s.BossScene, (s, v) => s.BossScene = v)
            .With("grounds", s => s.SceneRoot, (s, v) => s.SceneRoot = v)
            .With("masked-grounds", s => s.SceneRootWithMask, (s, v) => s.SceneRootWithMask = v)
            .With("general-stand", s => s.NormalGroup, (s, v) => s.NormalGroup = v)
            .With("defense-stand", s => s.DefenseGroup, (s, v) => s.DefenseGroup = v)
            .With("attack-stand", s => s.AttackGroup, (s, v) => s.AttackGroup = v)
            .With("general-stand-eyes", s => s.NormalGroupWithEye, (s, v) => s.NormalGroupWithEye = v)
            .With("defense-stand-eyes", s => s.DefenseGroupWithEye, (s, v) => s.DefenseGroupWithEye = v)
            .With("attack-stand-eyes", s => s.AttackGroupWithEye, (s, v) => s.AttackGroupWithEye = v)
            .With("home-picture", s => s.SceneHomeUI, (s, v) => s.SceneHomeUI = v)
            .With("heroes", s => s.heroParent, (s, v) => s.heroParent = v);
        ComponentTypes.Add<SceneHomeUI>("star-home-picture")
            .With("skins", h => h.trfSkins, (h, v) => h.trfSkins = v);
        ComponentTypes.Add<GameMap>("star-map");
        // Both this component and "star-spin" have "axis" and "speed", but they set members of
        // different classes: v3 and speed here, RotateAxis and RotateSpeed there. This one also
        // takes two objects, "centre" and "moon".
        ComponentTypes.Add<RotateAround>("star-orbit")
            .With("centre", r => r.centerObj, (r, v) => r.centerObj = v)
            .With("moon", r => r.roateObj, (r, v) => r.roateObj = v)
            .With("axis", r => r.v3, (r, v) => r.v3 = v)
            .With("speed", r => r.speed, (r, v) => r.speed = v);
        ComponentTypes.Add<RotateAxisOfSelf>("star-spin")
            .With("axis", r => r.RotateAxis, (r, v) => r.RotateAxis = v)
            .With("speed", r => r.RotateSpeed, (r, v) => r.RotateSpeed = v);
    }

    static void RegisterBattleComponentTypes()
    {
        // Some names are easily confused: "boom" sets effect_boom, but "bomb" sets effect_hz.
        // "ice", "ice-clip" and "ice-block" set three separate members, and "smoke" sets
        // go_boss1_6.
        ComponentTypes.Add<TowerBase>("star-tower")
            .With("main", t => t.tran_main, (t, v) => t.tran_main = v)
            .With("hero", t => t.tran_hero, (t, v) => t.tran_hero = v)
            .With("hero-marks", t => t.heroMarks, (t, v) => t.heroMarks = v)
            .With("grades", t => t.towerObjs, (t, v) => t.towerObjs = v)
            .With("ground", t => t.go_groud, (t, v) => t.go_groud = v)
            .With("ice", t => t.ps_ice1, (t, v) => t.ps_ice1 = v)
            .With("ice-clip", t => t.ani_ice1, (t, v) => t.ani_ice1 = v)
            .With("ice-block", t => t.tran_ice, (t, v) => t.tran_ice = v)
            .With("eye", t => t.effect_jx, (t, v) => t.effect_jx = v)
            .With("boom", t => t.effect_boom, (t, v) => t.effect_boom = v)
            .With("bomb", t => t.effect_hz, (t, v) => t.effect_hz = v)
            .With("smoke", t => t.go_boss1_6, (t, v) => t.go_boss1_6 = v)
            .With("rain", t => t.go_rain, (t, v) => t.go_rain = v)
            .With("stones", t => t.stones, (t, v) => t.stones = v)
            .With("red-arrow", t => t.arrow_red, (t, v) => t.arrow_red = v)
            .With("blue-arrow", t => t.arrow_blue, (t, v) => t.arrow_blue = v)
            .With("flags", t => t.flags, (t, v) => t.flags = v)
            .With("body", t => t.body, (t, v) => t.body = v)
            .With("shade", t => t.shade, (t, v) => t.shade = v)
            .With("burst", t => t.burst, (t, v) => t.burst = v);
        ComponentTypes.Add<SpringEffect>("star-springy");
        // The objects for the levels are called "levels" here, but "grades" in "star-tower".
        ComponentTypes.Add<HeroTowerBase>("star-hero-tower")
            .With("levels", h => h.lvGo, (h, v) => h.lvGo = v);
        // "place" depends on the component: it sets place here, v3 in "star-hat-effect", and
        // PosOffset in the two red dot components.
        ComponentTypes.Add<SupportEvent>("star-support")
            .With("place", s => s.place, (s, v) => s.place = v);
        // These three have no named properties. Boss passes a Bullet and a Stone their values
        // through Init when it launches them.
        ComponentTypes.Add<LineRendererEntity>("star-line");
        ComponentTypes.Add<Bullet>("star-bullet");
        ComponentTypes.Add<Stone>("star-stone");
        ComponentTypes.Add<AnimationEvent>("star-hat-effect")
            .With("place", a => a.v3, (a, v) => a.v3 = v);
    }

    static void RegisterWidgetComponentTypes()
    {
        // Shares "dot", "corner" and "place" with "star-red-dot-place", but the properties are
        // registered for each class separately, so a change to one has to be repeated in the
        // other. Only this one has "check".
        ComponentTypes.Add<RedDot.RedDotItemBase>("star-red-dot")
            .With("check", d => d.Check, (d, v) => d.Check = v)
            .With("dot", d => d.DotPrefab, (d, v) => d.DotPrefab = v)
            .With("corner", d => d.RectAnchorType, (d, v) => d.RectAnchorType = v)
            .With("place", d => d.PosOffset, (d, v) => d.PosOffset = v);
        ComponentTypes.Add<RedDotData>("star-red-dot-place")
            .With("dot", d => d.DotPrefab, (d, v) => d.DotPrefab = v)
            .With("corner", d => d.RectAnchorType, (d, v) => d.RectAnchorType = v)
            .With("place", d => d.PosOffset, (d, v) => d.PosOffset = v);
        // These two take no properties. StateItemInfoEvent has no members of its own, so its
        // presence on an object is all that it tells.
        ComponentTypes.Add<ShopUICallBack>("star-shop-end");
        ComponentTypes.Add<StateItemInfoEvent>("star-reward-box");
    }
}
