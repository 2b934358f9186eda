/*
 * Registers the drawing components under their names, each with a list of named attributes. An
 * attribute pairs a getter with a setter, and code that copies a component reads one and passes
 * the result to the other. The order of the calls is therefore also the order of copying, which
 * matters where two attributes change the same property. Most setters only assign, but some
 * convert: layer names become a mask, the sun's direction is normalised, and a line's points are
 * copied into its existing list.
 */
using System.Numerics;

namespace Engine;

sealed class DrawingComponents : IComponentList
{
    public void AddComponentTypes()
    {
        // Registered by type alone, without a component name, unlike the others. These four
        // attributes belong to the base class, so the renderers below don't list them again.
        ComponentTypes.AddBaseClass<Renderer>()
            .With("sorting-layer", r => r.SortingLayer, (r, v) => r.SortingLayer = v)
            .With("sorting-order", r => r.SortingOrder, (r, v) => r.SortingOrder = v)
            .With("material", r => r.Material, (r, v) => r.Material = v)
            .With("colour", r => r.Colour, (r, v) => r.Colour = v);
        // "half-height" sets Size, so the two names must be kept apart when searching. "sees"
        // takes layer names and turns them into Mask; an empty list means all layers, not none.
        // Its getter returns an empty list whatever the camera sees, so only "mask" tells the real
        // value.
        ComponentTypes.Add<Camera>("camera")
            .With("orthographic", c => c.Orthographic, (c, v) => c.Orthographic = v)
            .With("half-height", c => c.Size, (c, v) => c.Size = v)
            .With("field-of-view", c => c.FieldOfView, (c, v) => c.FieldOfView = v)
            .With("near", c => c.Near, (c, v) => c.Near = v)
            .With("far", c => c.Far, (c, v) => c.Far = v)
            .With("depth", c => c.Depth, (c, v) => c.Depth = v)
            .With<string[]>("sees", c => [], (c, v) => c.Mask = v.Length == 0 ? Layers.All : Layers.GetMask(v))
            // "mask" must follow "sees", because clones copy the attributes in this order: "sees" has no value to copy and resets the mask.
            .With("mask", c => c.Mask, (c, v) => c.Mask = v)
            .With("clear", c => c.Clear, (c, v) => c.Clear = v)
            .With("background", c => c.Background, (c, v) => c.Background = v)
            .With("light", c => c.Light, (c, v) => c.Light = v);
        // The direction is stored with length 1, so (0, -2, 0) becomes (0, -1, 0). It must not be
        // zero, because normalising divides by the length.
        ComponentTypes.Add<Sunlight>("sun")
            .With("direction", s => s.Direction, (s, v) => s.Direction = Vector3.Normalize(v))
            .With("warm", s => s.Warm, (s, v) => s.Warm = v)
            .With("sky", s => s.Sky, (s, v) => s.Sky = v)
            .With("shade", s => s.Shade, (s, v) => s.Shade = v)
            .With("shadows", s => s.Shadows, (s, v) => s.Shadows = v)
            .With("shadow-range", s => s.ShadowRange, (s, v) => s.ShadowRange = v);
        ComponentTypes.Add<MeshRenderer>("mesh")
            .With("model", m => m.Mesh, (m, v) => m.Mesh = v)
            .With("casts-shadow", m => m.CastsShadow, (m, v) => m.CastsShadow = v)
            .With("static", m => m.IsStatic, (m, v) => m.IsStatic = v)
            .With("custom", m => m.Custom, (m, v) => m.Custom = v);
        ComponentTypes.Add<SpriteRenderer>("sprite")
            .With("sprite", s => s.Sprite, (s, v) => s.Sprite = v)
            .With("faces-camera", s => s.FacesCamera, (s, v) => s.FacesCamera = v);
        // The getter returns a new array and the setter refills the line's own list. A copied line
        // therefore shares no list with its source, and clearing the list can't empty the array
        // that is being read.
        ComponentTypes.Add<LineRenderer>("line")
            .With("points", l => l.Points.ToArray(), (l, v) => { l.Points.Clear(); l.Points.AddRange(v); })
            .With("width", l => l.Width, (l, v) => l.Width = v)
            .With("tiling", l => l.Tiling, (l, v) => l.Tiling = v)
            .With("speed", l => l.Speed, (l, v) => l.Speed = v)
            .With("flat", l => l.IsFlat, (l, v) => l.IsFlat = v);
        // "piece-size" sets Size, while "sizes" sets the separate property Sizes. The setters
        // assign values as they are, without checking ranges.
        ComponentTypes.Add<ParticleRenderer>("particles")
            .With("sprite", p => p.Sprite, (p, v) => p.Sprite = v)
            .With("shape", p => p.Shape, (p, v) => p.Shape = v)
            .With("rate", p => p.Rate, (p, v) => p.Rate = v)
            .With("bursts", p => p.Bursts, (p, v) => p.Bursts = v)
            .With("delay", p => p.Delay, (p, v) => p.Delay = v)
            .With("duration", p => p.Duration, (p, v) => p.Duration = v)
            .With("loops", p => p.Loops, (p, v) => p.Loops = v)
            .With("unscaled", p => p.IsUnscaled, (p, v) => p.IsUnscaled = v)
            .With("leaves-behind", p => p.LeavesBehind, (p, v) => p.LeavesBehind = v)
            .With("life", p => p.Life, (p, v) => p.Life = v)
            .With("from", p => p.From, (p, v) => p.From = v)
            .With("speed", p => p.Speed, (p, v) => p.Speed = v)
            .With("spread", p => p.Spread, (p, v) => p.Spread = v)
            .With("gravity", p => p.Gravity, (p, v) => p.Gravity = v)
            .With("drag", p => p.Drag, (p, v) => p.Drag = v)
            .With("piece-size", p => p.Size, (p, v) => p.Size = v)
            .With("sizes", p => p.Sizes, (p, v) => p.Sizes = v)
            .With("tints", p => p.Tints, (p, v) => p.Tints = v)
            .With("colours", p => p.Colours, (p, v) => p.Colours = v)
            .With("tilt", p => p.Tilt, (p, v) => p.Tilt = v)
            .With("spin", p => p.Spin, (p, v) => p.Spin = v)
            .With("flutter", p => p.Flutter, (p, v) => p.Flutter = v)
            .With("stretch", p => p.Stretch, (p, v) => p.Stretch = v)
            .With("flat", p => p.IsFlat, (p, v) => p.IsFlat = v);
    }
}
