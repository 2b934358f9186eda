namespace GameCollection;

/// <summary>
/// Shows a living figure on the screen: it stands on a stage of its own, high above the world, where nothing
/// throws a shadow on it, and a camera paints it into the picture on the same object.
/// </summary>
public sealed class Portrait : Component
{
    const string StageLayer = "Stage";
    const int Sharpness = 2, Places = 16;

    static int stages;

    SceneObject? stage;
    RenderTexture? picture;

    /// <summary>Stands there from the start; others come by <see cref="Show"/>.</summary>
    public Template? Figure { get; set; }
    /// <summary>Paints the parts that belong to the owner.</summary>
    public Colour Owner { get; set; } = Colour.White;
    /// <summary>Degrees by which it looks aside.</summary>
    public float Turn { get; set; } = 180;
    /// <summary>How high the camera looks, and how much it sees.</summary>
    public float Middle { get; set; } = 0.6f;
    public float Height { get; set; } = 1.8f;

    protected override void OnCreated()
    {
        if (Figure != null) Show(Figure);
    }

    /// <summary>The figure, for whoever moves it.</summary>
    public SceneObject Show(Template template)
    {
        Clear();
        var size = Object.RectTransform!.Size * Sharpness;
        picture = new((int)size.X, (int)size.Y);
        stage = new("Stage of " + Object.Name) { Position = new(100 * (stages++ % Places), 200, 0) };
        var figure = template.Instantiate(stage);
        figure.LocalAngles = new(0, Turn, 0);
        foreach (var part in figure.GetAllInDescendants<MeshRenderer>()) (part.Colour, part.CastsShadow) = (Owner, false);

        var camera = new SceneObject("Camera", stage).Add<Camera>();
        camera.Object.LocalPosition = new(0, Middle + 1.2f, -6);
        camera.Object.LookAt(stage.Position + Vector3.UnitY * Middle);
        (camera.Target, camera.FieldOfView, camera.Depth) = (picture, 2 * MathF.Atan(Height / 2 / 6) * Angles.ToDegrees, -10);
        camera.Mask = Layers.GetMask(StageLayer);
        stage.SetLayer(Layers.GetOrCreate(StageLayer));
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
