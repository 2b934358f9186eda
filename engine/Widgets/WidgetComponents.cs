/*
 * Registers the engine's user interface components, so that templates can create them and set
 * their properties by name. AddComponentTypes runs five helpers, and each of them starts chains on
 * ComponentTypes: a type first, then one With for each property, which pairs a name with a getter
 * and a setter. The class keeps no state, because the registrations go into ComponentTypes.
 * Game.Start calls it for the lists in GameOptions.Components, before BeforeFirstScene and before
 * it asks for the first scene, so the names are known when that scene needs them.
 */
namespace Engine;

/// <summary>
/// The strings here are what templates are written against, and some differ from the property, such
/// as "own-sorting" for OverridesSorting or "fill-from" for FillKind. Renaming a property leaves
/// templates intact, but changing a string breaks those that use it.
/// </summary>
sealed class WidgetComponents : IComponentList
{
    /// <summary>
    /// Runs again at each Game.Start, so several times in a process that plays many games, as tests
    /// do.
    /// </summary>
    public void AddComponentTypes()
    {
        AddCanvasTypes();
        AddGraphicTypes();
        AddControlTypes();
        AddListTypes();
        AddLayoutTypes();
    }

    static void AddCanvasTypes()
    {
        ComponentTypes.Add<Canvas>("canvas")
            .With("kind", c => c.Kind, (c, v) => c.Kind = v)
            .With("camera", c => c.Camera, (c, v) => c.Camera = v)
            .With("distance", c => c.Distance, (c, v) => c.Distance = v)
            .With("own-sorting", c => c.OverridesSorting, (c, v) => c.OverridesSorting = v)
            .With("holds-windows", c => c.HoldsWindows, (c, v) => c.HoldsWindows = v);
        ComponentTypes.Add<HitTester>("hit-tester");
        ComponentTypes.Add<EventSystem>("event-system");
        ComponentTypes.Add<CanvasScaler>("canvas-scaler")
            .With("reference", s => s.Reference, (s, v) => s.Reference = v)
            .With("match", s => s.Match, (s, v) => s.Match = v);
        ComponentTypes.Add<CanvasGroup>("canvas-group")
            .With("alpha", g => g.Alpha, (g, v) => g.Alpha = v)
            .With("interactable", g => g.IsInteractable, (g, v) => g.IsInteractable = v)
            .With("blocks-touches", g => g.BlocksTouches, (g, v) => g.BlocksTouches = v);
        ComponentTypes.Add<Mask>("mask")
            .With("radius", m => m.Radius, (m, v) => m.Radius = v);
    }

    static void AddGraphicTypes()
    {
        // A base class is registered without a template name, as it only supplies properties to
        // its subclasses. TouchArea, for example, is a Graphic and adds none of its own below.
        ComponentTypes.AddBaseClass<Graphic>()
            .With("colour", g => g.Colour, (g, v) => g.Colour = v)
            .With("material", g => g.Material, (g, v) => g.Material = v)
            .With("touchable", g => g.IsTouchable, (g, v) => g.IsTouchable = v)
            .With("maskable", g => g.IsMaskable, (g, v) => g.IsMaskable = v);
        ComponentTypes.Add<Image>("image")
            .With("sprite", i => i.Sprite, (i, v) => i.Sprite = v)
            .With("kind", i => i.Kind, (i, v) => i.Kind = v)
            .With("fill", i => i.Fill, (i, v) => i.Fill = v)
            .With("fill-from", i => i.FillKind, (i, v) => i.FillKind = v)
            .With("keeps-aspect", i => i.KeepsAspect, (i, v) => i.KeepsAspect = v)
            .With("touch-alpha", i => i.TouchAlpha, (i, v) => i.TouchAlpha = v);
        ComponentTypes.Add<RawImage>("raw-image")
            .With("picture", i => i.Picture, (i, v) => i.Picture = v);
        ComponentTypes.Add<CameraPicture>("camera-picture")
            .With("camera", p => p.Camera, (p, v) => p.Camera = v);
        // Its mesh is empty, so of the Graphic properties "colour" and "material" show nothing
        // here, while "touchable" still matters.
        ComponentTypes.Add<TouchArea>("touch-area");
        ComponentTypes.Add<ScreenCover>("screen-cover");
        ComponentTypes.Add<SpotlightOverlay>("spotlight-overlay")
            .With("hole", c => c.Hole, (c, v) => c.Hole = v)
            .With("radius", c => c.Radius, (c, v) => c.Radius = v)
            .With("margin", c => c.Margin, (c, v) => c.Margin = v);
        ComponentTypes.Add<ShadowEffect>("shadow")
            .With("colour", s => s.Colour, (s, v) => s.Colour = v)
            .With("shift", s => s.Shift, (s, v) => s.Shift = v);
        ComponentTypes.Add<OutlineEffect>("outline")
            .With("colour", o => o.Colour, (o, v) => o.Colour = v)
            .With("width", o => o.Width, (o, v) => o.Width = v);
    }

    static void AddControlTypes()
    {
        // The getter and the setter use different properties on purpose of this pairing: reading
        // gives IsSelfInteractable, writing goes to IsInteractable, which Toggle checks before it
        // reacts to a press.
        ComponentTypes.AddBaseClass<Selectable>()
            .With("interactable", s => s.IsSelfInteractable, (s, v) => s.IsInteractable = v);
        ComponentTypes.Add<Button>("button");
        // "on" goes through SetSilently, so a template that switches a toggle on updates its mark,
        // page and group without raising ValueChanged. The setters of Mark and Page apply the
        // current state, so these may be set before or after "on". Both have the same type, so a
        // name paired with the wrong one would still compile.
        ComponentTypes.Add<Toggle>("toggle")
            .With("on", t => t.IsOn, (t, v) => t.SetSilently(v))
            .With("group", t => t.Group, (t, v) => t.Group = v)
            .With("mark", t => t.Mark, (t, v) => t.Mark = v)
            .With("page", t => t.Page, (t, v) => t.Page = v);
        // If this is false and no toggle is on, OnStart switches on the first one that joined, and
        // that raises ValueChanged. If a template has two toggles on, A and then B, B switches A
        // off when it joins, and A raises ValueChanged with false.
        ComponentTypes.Add<ToggleGroup>("toggle-group")
            .With("allows-none", g => g.AllowsNone, (g, v) => g.AllowsNone = v);
        // "value" is written with SetValueSilently, whereas the dropdown below uses the plain
        // setter of its Value.
        ComponentTypes.Add<Slider>("slider")
            .With("minimum", s => s.Minimum, (s, v) => s.Minimum = v)
            .With("maximum", s => s.Maximum, (s, v) => s.Maximum = v)
            .With("whole-numbers", s => s.WholeNumbers, (s, v) => s.WholeNumbers = v)
            .With("vertical", s => s.IsVertical, (s, v) => s.IsVertical = v)
            .With("fill-part", s => s.FillPart, (s, v) => s.FillPart = v)
            .With("handle", s => s.Handle, (s, v) => s.Handle = v)
            .With("value", s => s.Value, (s, v) => s.SetValueSilently(v));
        ComponentTypes.Add<Dropdown>("dropdown")
            .With("options", d => d.Options, (d, v) => d.Options = v)
            .With("value", d => d.Value, (d, v) => d.Value = v)
            .With("caption", d => d.Caption, (d, v) => d.Caption = v)
            .With("list", d => d.List, (d, v) => d.List = v)
            .With("item", d => d.Item, (d, v) => d.Item = v);
        ComponentTypes.Add<PressLook>("press-look")
            .With("face", l => l.Face, (l, v) => l.Face = v)
            .With("edge", l => l.Edge, (l, v) => l.Edge = v)
            .With("depth", l => l.Depth, (l, v) => l.Depth = v)
            .With("shade", l => l.Shade, (l, v) => l.Shade = v);
        ComponentTypes.Add<DisabledLook>("disabled-look");
        // Needs a Toggle on the same object, or the knob stays still. Set both properties before
        // the component is enabled: OnEnabled places the knob at once, and moves are relative to
        // the last share. With a way of 50, switching on adds (1 - 0) * 50 = 50 to its position,
        // and switching off takes 50 away. If the way became 80 in between, the knob would end 30
        // too far left.
        ComponentTypes.Add<SwitchLook>("switch-look")
            .With("knob", l => l.Knob, (l, v) => l.Knob = v)
            .With("way", l => l.Way, (l, v) => l.Way = v);
    }

    static void AddListTypes()
    {
        // Two separate flags, so a template can set both directions, unlike the slider, whose
        // single "vertical" chooses between two.
        ComponentTypes.Add<ScrollView>("scroll-view")
            .With("content", s => s.Content, (s, v) => s.Content = v)
            .With("horizontal", s => s.IsHorizontal, (s, v) => s.IsHorizontal = v)
            .With("vertical", s => s.IsVertical, (s, v) => s.IsVertical = v);
        // Names belong to the type that starts the chain, so "columns" and "spacing" can recur on
        // other types without a clash.
        ComponentTypes.Add<RecyclingList>("recycling-list")
            .With("cell", l => l.Cell, (l, v) => l.Cell = v)
            .With("spacing", l => l.Spacing, (l, v) => l.Spacing = v)
            .With("columns", l => l.Columns, (l, v) => l.Columns = v)
            .With("margin", l => l.Margin, (l, v) => l.Margin = v);
    }

    static void AddLayoutTypes()
    {
        // AnchoredPosition, which SwitchLook changes to slide its knob, has no name here.
        // Templates place an object through its anchors, offsets and pivot.
        ComponentTypes.Add<RectTransform>("rect-transform")
            .With("pivot", a => a.Pivot, (a, v) => a.Pivot = v)
            .With("anchor-min", a => a.AnchorMin, (a, v) => a.AnchorMin = v)
            .With("anchor-max", a => a.AnchorMax, (a, v) => a.AnchorMax = v)
            .With("offset-min", a => a.OffsetMin, (a, v) => a.OffsetMin = v)
            .With("offset-max", a => a.OffsetMax, (a, v) => a.OffsetMax = v);
        ComponentTypes.AddBaseClass<LayoutGroup>()
            .With("spacing", g => g.Spacing, (g, v) => g.Spacing = v)
            .With("padding", g => g.Padding, (g, v) => g.Padding = v)
            .With("align", g => g.Align, (g, v) => g.Align = v)
            .With("stretches", g => g.Stretches, (g, v) => g.Stretches = v);
        // Registered once for the base class, since the row and column layouts below add no names
        // of their own.
        ComponentTypes.AddBaseClass<LineLayout>()
            .With("shares-room", l => l.SharesRoom, (l, v) => l.SharesRoom = v);
        ComponentTypes.Add<RowLayout>("row-layout");
        ComponentTypes.Add<ColumnLayout>("column-layout");
        ComponentTypes.Add<GridLayout>("grid-layout")
            .With("cell-size", g => g.CellSize, (g, v) => g.CellSize = v)
            .With("cell-spacing", g => g.CellSpacing, (g, v) => g.CellSpacing = v)
            .With("columns", g => g.Columns, (g, v) => g.Columns = v);
        ComponentTypes.Add<LayoutIgnore>("layout-ignore");
        ComponentTypes.Add<SizeFitter>("size-fitter")
            .With("fits-width", f => f.FitsWidth, (f, v) => f.FitsWidth = v)
            .With("fits-height", f => f.FitsHeight, (f, v) => f.FitsHeight = v);
        ComponentTypes.Add<AspectFitter>("aspect-fitter")
            .With("mode", f => f.Mode, (f, v) => f.Mode = v)
            .With("ratio", f => f.Ratio, (f, v) => f.Ratio = v);
    }
}
