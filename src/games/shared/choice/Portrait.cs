namespace GameCollection;

/// <summary>
/// Shows an animated model in the <see cref="RawImage"/> on the same object. The model stands on its own stage high above the scene, where no shadow falls on
/// it, and a separate camera films it.
/// </summary>
public sealed class Portrait : Component
{
    const string StageLayer = "Stage";
    /// <summary>Pixels of the picture for each unit of the UI.</summary>
    const int Sharpness = 2;
    /// <summary>Number of positions for stages. They are so far apart that no camera sees the stage of another portrait.</summary>
    const int Places = 16;
    const float CameraDistance = 6, CameraHeight = 1.2f;

    static int stages;

    SceneObject? stage;
    RenderTexture? picture;

    /// <summary>Template of the first model, or null. <see cref="Show"/> replaces the model.</summary>
    public Template? Figure { get; set; }
    /// <summary>Colour for those parts of the model that show its owner.</summary>
    public Colour Owner { get; set; } = Colour.White;
    /// <summary>Rotation of the model around the vertical axis, in degrees.</summary>
    public float Turn { get; set; } = 180;
    /// <summary>Height of the point at which the camera looks, and height of the visible area, in world units.</summary>
    public float Middle { get; set; } = 0.6f;
    public float Height { get; set; } = 1.8f;

    protected override void OnCreated()
    {
        if (Figure != null) Show(Figure);
    }

    /// <summary>Shows a new model and returns it, so that the caller can animate it.</summary>
    public SceneObject Show(Template template)
    {
        Clear();
        var size = Object.RectTransform!.Size * Sharpness;
        picture = new((int)size.X, (int)size.Y);
        stage = new("Stage of " + Object.Name) { Position = new(100 * (stages++ % Places), 200, 0) };
        var figure = template.Instantiate(stage);
        figure.LocalAngles = new(0, Turn, 0);
        foreach (var part in figure.GetAllInBranch<MeshRenderer>()) (part.Colour, part.CastsShadow) = (Owner, false);

        var camera = new SceneObject("Camera", stage).Add<Camera>();
        camera.Object.LocalPosition = new(0, Middle + CameraHeight, -CameraDistance);
        camera.Object.LookAt(stage.Position + Vector3.UnitY * Middle);
        (camera.Target, camera.FieldOfView, camera.Depth) = (picture, 2 * MathF.Atan(Height / 2 / CameraDistance) * Angles.ToDegrees, -10);
        camera.Mask = Layers.GetMask(StageLayer);
        stage.SetBranchLayer(Layers.GetOrCreate(StageLayer));
        Get<RawImage>()!.Picture = picture;
        return figure;
    }

    protected override void OnDestroyed() => Clear();

    void Clear()
    {
        stage?.Destroy();
        picture?.Dispose();
    }
}
