/*
 * Ties the names used in templates to component types, and attribute names to pairs of a getter
 * and a setter. The assembly attribute announces the class as a component list, and
 * AddComponentTypes then runs the registrations group by group. Renaming a string here breaks the
 * templates that use it, while a C# member can be renamed freely.
 */
using GameFramework;

[assembly: ComponentList(typeof(UiComponents))]

namespace GameFramework;

/// <summary>Registers the UI components of the framework, so that templates can use them.</summary>
public sealed class UiComponents : IComponentList
{
    public void AddComponentTypes()
    {
        AddOutletTypes();
        AddPictureTypes();
        AddTextTypes();
        AddPointerTypes();
    }

    static void AddOutletTypes()
    {
        ComponentTypes.Add<UIOutlet>("outlets");
        ComponentTypes.Add<ModelOutlet>("model-outlets");
    }

    static void AddPictureTypes()
    {
        ComponentTypes.Add<AtlasLoader>("atlas-loader")
            .With("loads", l => l.isAutoLoaderAtlas, (l, v) => l.isAutoLoaderAtlas = v);
        ComponentTypes.Add<SpriteAtlasList>("atlas-list")
            .With("atlases", l => l.AtlasList, (l, v) => l.AtlasList = v);
        ComponentTypes.Add<MLangImage>("game-image")
            .WithRow("key", "MLanguageImageConfig", i => i.Key, (i, v) => i.Key = v)
            .With("natural-size", i => i.autoSetSize, (i, v) => i.autoSetSize = v);
    }

    static void AddTextTypes()
    {
        // Both text components call their attribute "key", but the rows come from different
        // tables: GFLanguageConfig here, LanguageConfig for "game-text".
        ComponentTypes.Add<GFUILangText>("framework-text")
            .WithRow("key", "GFLanguageConfig", t => t.Key, (t, v) => t.Key = v);
        ComponentTypes.Add<UILangText>("game-text")
            .WithRow("key", "LanguageConfig", t => t.Key, (t, v) => t.Key = v);
        // The notice tweens this rectangle as soon as it starts, and the property has no usable
        // default, so a template must set "text-part".
        ComponentTypes.Add<AntiAddiction>("health-notice")
            .With("text-part", a => a.AntiAddictionTxt, (a, v) => a.AntiAddictionTxt = v);
    }

    static void AddPointerTypes()
    {
        ComponentTypes.Add<EventListener>("event-listener");
        ComponentTypes.Add<DragEventListener>("drag-listener");
        ComponentTypes.Add<LongPressEventTrigger>("long-press")
            .With("seconds", t => t.durationThreshold, (t, v) => t.durationThreshold = v)
            .With("way", t => t.moveDisCancel, (t, v) => t.moveDisCancel = v);
        ComponentTypes.Add<LongPressOrClickEventTrigger>("long-press-or-click");
        // The attribute is the inverse of the field: "below-widgets" true stores needCheck =
        // false, and the getter negates it again, so a value reads back as written.
        ComponentTypes.Add<ModelClick>("model-click")
            .With("below-widgets", c => !c.needCheck, (c, v) => c.needCheck = !v);
        ComponentTypes.Add<UIPolygonImage>("polygon-image");
    }
}
