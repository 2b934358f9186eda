using System.Numerics;

namespace Engine;

/// <summary>
/// A property that clips can animate, such as the colour of an object, stored as up to four numbers. Positions, rotations and scales
/// are relative to the object's state in its template, so that figures of different build can share clips.
/// </summary>
sealed class MotionValue(Type type, Func<SceneObject, object?> findOwner, Func<object, Vector4> read, Action<object, Vector4> write)
{
    static readonly Dictionary<string, MotionValue> builtIn = new()
    {
        ["place"] = new(typeof(Vector3), static o => o, static o => new(((SceneObject)o).LocalPosition, 0),
            static (o, v) => ((SceneObject)o).LocalPosition = v.AsVector3())
            { Combine = static (_, rest, key) => rest + key },
        ["scale"] = new(typeof(Vector3), static o => o, static o => new(((SceneObject)o).LocalScale, 0),
            static (o, v) => ((SceneObject)o).LocalScale = v.AsVector3())
            { Combine = static (_, rest, key) => rest * key },
        ["turn"] = new(typeof(Vector3), static o => o, static o => ((SceneObject)o).LocalRotation.AsVector4(),
            static (o, v) => ((SceneObject)o).LocalRotation = v.AsQuaternion())
            { Combine = AddRotation, Interpolate = static (a, b, t) => Quaternion.Lerp(a.AsQuaternion(), b.AsQuaternion(), t).AsVector4() },
        ["active"] = new(typeof(bool), static o => o, static o => new(((SceneObject)o).IsOwnActive ? 1 : 0),
            static (o, v) => ((SceneObject)o).SetActive(v.X > 0.5f)),
        ["colour"] = new(typeof(Colour), FindRendererOrGraphic, static o =>
            GetTargetColour(o).ToVector(), static (o, v) => SetTargetColour(o, new(v.X, v.Y, v.Z, v.W))),
        ["alpha"] = new(typeof(float), static o => o.Get<CanvasGroup>() ?? FindRendererOrGraphic(o),
            static o => new(o is CanvasGroup group ? group.Alpha : GetTargetColour(o).A),
            static (o, v) => { if (o is CanvasGroup group) group.Alpha = v.X; else SetTargetColour(o, GetTargetColour(o).WithAlpha(v.X)); }),
    };

    public Type Type { get; } = type;
    /// <summary>Returns the object or the component that has the property, or null if it has none.</summary>
    public object? FindPropertyOwner(SceneObject part) => findOwner(part);
    public Vector4 ReadFrom(object from) => read(from);
    public void WriteTo(object to, Vector4 value) => write(to, value);

    /// <summary>
    /// Combines the original value of the property with a keyframe. The arguments are the object or component, its original value and
    /// the keyframe.
    /// </summary>
    public Func<object, Vector4, Vector4, Vector4> Combine { get; private init; } = static (_, _, key) => key;
    /// <summary>Interpolates between two values.</summary>
    public Func<Vector4, Vector4, float, Vector4> Interpolate { get; private init; } = Vector4.Lerp;

    /// <summary>
    /// Returns the property with this name: a built-in one such as "place", or an attribute of a component such as "image.fill".
    /// Returns null if there is none.
    /// </summary>
    public static MotionValue? Find(string name)
    {
        if (builtIn.TryGetValue(name, out var known)) return known;
        var dot = name.IndexOf('.');
        return dot > 0 && ComponentTypes.TryGet(name[..dot], out var type) && type.TryGetAttribute(name[(dot + 1)..], out var attribute) ? attribute.Motion
            : null;
    }

    /// <summary>
    /// Creates an animated property from the getter and setter of a component's attribute. Returns null if the attribute doesn't
    /// consist of numbers.
    /// </summary>
    public static MotionValue? Create<T, V>(Func<T, V> get, Action<T, V> set) where T : Component => (get, (object)set) switch
    {
        (Func<T, float> g, Action<T, float> s) => CreateWithVectorConversion(g, s, static v => new(v), static v => v.X),
        (Func<T, int> g, Action<T, int> s) => CreateWithVectorConversion(g, s, static v => new(v), static v => (int)MathF.Round(v.X)),
        (Func<T, bool> g, Action<T, bool> s) => CreateWithVectorConversion(g, s, static v => new(v ? 1 : 0), static v => v.X > 0.5f),
        (Func<T, Vector2> g, Action<T, Vector2> s) => CreateWithVectorConversion(g, s, static v => new(v, 0, 0), static v => v.AsVector2()),
        (Func<T, Vector3> g, Action<T, Vector3> s) => CreateWithVectorConversion(g, s, static v => new(v, 0), static v => v.AsVector3()),
        (Func<T, Colour> g, Action<T, Colour> s) => CreateWithVectorConversion(g, s, static v => v.ToVector(), static v => new(v.X, v.Y, v.Z, v.W)),
        _ => null,
    };

    static MotionValue CreateWithVectorConversion<T, V>(Func<T, V> get, Action<T, V> set, Func<V, Vector4> pack, Func<Vector4, V> unpack) where T : Component =>
        new(typeof(V), static o => o.Get<T>(), o => pack(get((T)o)), (o, v) => set((T)o, unpack(v)));

    /// <summary>
    /// Adds a rotation to the original one. A single number (marked by W = 1) rotates widgets within the screen, and all other objects
    /// around their vertical axis.
    /// </summary>
    static Vector4 AddRotation(object part, Vector4 rest, Vector4 key)
    {
        var degrees = key.W == 0 ? key.AsVector3() : ((SceneObject)part).RectTransform != null ? new(0, 0, key.X) : new Vector3(0, key.X, 0);
        return (rest.AsQuaternion() * Angles.ToRotation(degrees)).AsVector4();
    }

    static object? FindRendererOrGraphic(SceneObject part) => part.Get<Renderer>() ?? (object?)part.Get<Graphic>();
    static Colour GetTargetColour(object painted) => painted is Renderer renderer ? renderer.Colour : ((Graphic)painted).Colour;

    static void SetTargetColour(object painted, Colour colour)
    {
        if (painted is Renderer renderer) renderer.Colour = colour;
        else ((Graphic)painted).Colour = colour;
    }
}
