using System.Numerics;

namespace Engine;

public enum ClearKind { Colour, DepthOnly, Nothing }

/// <summary>Looks along its object's forward axis. Cameras draw in the order of their depth.</summary>
public sealed partial class Camera : Component
{
    internal static readonly LiveList<Camera> All = new();

    public bool Orthographic { get; set; }
    /// <summary>Half the height that an orthographic camera sees.</summary>
    public float Size { get; set; } = 5;
    /// <summary>Vertical angle of view in degrees.</summary>
    public float FieldOfView { get; set; } = 60;
    public float Near { get; set; } = 0.3f;
    public float Far { get; set; } = 1000;
    public int Depth { get; set; }
    /// <summary>The object layers that it sees; see <see cref="Layers.Mask"/>.</summary>
    public uint Mask { get; set; } = Layers.All;
    public ClearKind Clear { get; set; }
    public Colour Background { get; set; } = Colour.Clear;
    /// <summary>The picture to draw into, instead of the screen. Such cameras come first.</summary>
    public RenderTexture? Target { get; set; }

    /// <summary>The first live camera tagged "MainCamera".</summary>
    public static Camera? Main
    {
        get
        {
            for (var i = 0; i < All.Count; i++)
                if (All[i] is { IsLive: true, Object.Tag: "MainCamera" } camera) return camera;
            return null;
        }
    }

    internal override void OnJoined() => All.Add(this);
}
