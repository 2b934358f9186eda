/*
 * Binds the names used in templates to component classes, and their attribute names to members.
 * The assembly attribute names this class as the component list. AddComponentTypes registers the
 * first group and ends by calling AddUIComponentTypes for the rest. A call to With takes the
 * attribute's name, a getter and a setter, so the compiler checks the members but not the names:
 * renaming a string here also requires changing the templates that use it.
 */
using GameCollection;
using L_Tools;

[assembly: ComponentList(typeof(SharedComponents))]

namespace GameCollection;

/// <summary>Registers the components that all games share, so that templates can use them.</summary>
public sealed class SharedComponents : IComponentList
{
    public void AddComponentTypes()
    {
        ComponentTypes.Add<ChoiceScene>("choice-scene");
        // MineGameEntry is abstract and gets no template name. Its three attributes are declared
        // once here, for the entries derived from it.
        ComponentTypes.AddBaseClass<MineGameEntry>()
            .With("self", e => e.isSelf, (e, v) => e.isSelf = v)
            .With("button", e => e.m_Button, (e, v) => e.m_Button = v)
            .With("game", e => e.mineGameName, (e, v) => e.mineGameName = v);
        // This entry and the next declare no attributes of their own, though they depend on the
        // button and game name of their base class.
        ComponentTypes.Add<EngineMineGameEntry>("game-entry");
        ComponentTypes.Add<OtherMineGameEntry>("other-game-entry");
        // "game" sets GameName here, but mineGameName on the entries above. BtnGoGame isn't
        // derived from MineGameEntry, so it needs its own declaration.
        ComponentTypes.Add<BtnGoGame>("go-game")
            .With("game", b => b.GameName, (b, v) => b.GameName = v);
        ComponentTypes.Add<GameCard>("game-card")
            .With("not-yet", c => c.NotYet, (c, v) => c.NotYet = v);
        ComponentTypes.Add<Arrival>("arrival")
            .With("from", a => a.From, (a, v) => a.From = v)
            .With("delay", a => a.Delay, (a, v) => a.Delay = v)
            .With("seconds", a => a.Seconds, (a, v) => a.Seconds = v);
        ComponentTypes.Add<Portrait>("portrait")
            .With("figure", p => p.Figure, (p, v) => p.Figure = v)
            .With("owner", p => p.Owner, (p, v) => p.Owner = v)
            .With("turn", p => p.Turn, (p, v) => p.Turn = v)
            .With("middle", p => p.Middle, (p, v) => p.Middle = v)
            .With("height", p => p.Height, (p, v) => p.Height = v);
        // Registered without attributes, so this list gives a template nothing to set on it but
        // its presence.
        ComponentTypes.Add<SceneMusic>("scene-music");
        ComponentTypes.Add<PressSounds>("press-sounds")
            .With("down", s => s.Down, (s, v) => s.Down = v)
            .With("click", s => s.Click, (s, v) => s.Click = v);
        ComponentTypes.Add<Breathing>("breathing")
            .With("target", b => b.Target, (b, v) => b.Target = v);
        ComponentTypes.Add<ToyTower>("toy-tower")
            .With("camp", t => t.Camp, (t, v) => t.Camp = v)
            .With("holds", t => t.Holds, (t, v) => t.Holds = v)
            .With("burst", t => t.Burst, (t, v) => t.Burst = v);
        // Attribute names are in lower case with hyphens, so "soldier-size" sets SoldierSize.
        ComponentTypes.Add<ToyRoad>("toy-road")
            .With("from", r => r.From, (r, v) => r.From = v)
            .With("to", r => r.To, (r, v) => r.To = v)
            .With("soldier", r => r.Soldier, (r, v) => r.Soldier = v)
            .With("dust", r => r.Dust, (r, v) => r.Dust = v)
            .With("every", r => r.Every, (r, v) => r.Every = v)
            .With("speed", r => r.Speed, (r, v) => r.Speed = v)
            .With("soldier-size", r => r.SoldierSize, (r, v) => r.SoldierSize = v)
            .With("door", r => r.Door, (r, v) => r.Door = v);
        // Without this call, the names registered in the method below would be unknown to
        // templates.
        AddUIComponentTypes();
    }

    /// <summary>Registers the components in the folder "ui".</summary>
    static void AddUIComponentTypes()
    {
        // WithRow also takes the name of a table, here LanguageConfig, because the value is the
        // key of a row in it.
        ComponentTypes.Add<RichLangText>("rich-text")
            .WithRow("key", "LanguageConfig", t => t.Key, (t, v) => t.Key = v);
        ComponentTypes.Add<GuideMask>("guide-mask");
        ComponentTypes.Add<OutlineScript>("screen-outline")
            .With("width", o => o.OutlineWidth, (o, v) => o.OutlineWidth = v);
        ComponentTypes.Add<ChangeLayer>("change-layer");
        // The attribute names needn't match the members: "way" sets Dis.
        ComponentTypes.Add<Patrol>("patrol")
            .With("delay", p => p.Delay, (p, v) => p.Delay = v)
            .With("way", p => p.Dis, (p, v) => p.Dis = v)
            .With("speed", p => p.Speed, (p, v) => p.Speed = v)
            .With("spin", p => p.Spin, (p, v) => p.Spin = v);
        ComponentTypes.Add<AutoCanvasScale>("auto-canvas-scale");
        ComponentTypes.Add<AutoFringe>("auto-fringe");
        ComponentTypes.Add<AutoIgnoreFringe>("ignores-fringe");
        // Here too the names differ: "picture" sets trfSkins.
        ComponentTypes.Add<SceneBossUI>("fills-screen")
            .With("picture", s => s.trfSkins, (s, v) => s.trfSkins = v);
    }
}
