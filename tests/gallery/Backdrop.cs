/*
 * Builds the 3D scene of the gallery: a tilted camera, a sun and four static models loaded by name
 * from Assets.
 */
namespace Gallery;

/// <summary>An island in the sea behind the widgets.</summary>
static class Backdrop
{
    public static void Build()
    {
        var eye = new SceneObject("MainCamera") { Tag = "MainCamera", Position = new(0, 11, -13) };
        eye.LookAt(new(0, 0, 0.5f));
        // The inverted mask excludes the UI layer, so this camera doesn't draw the widgets.
        var camera = eye.Add<Camera>();
        (camera.FieldOfView, camera.Background, camera.Mask) = (50, Colour.Rgb(0x5FD0FF), ~(1u << Layers.Ui));
        new SceneObject("Sun").Add<Sunlight>();
        foreach (var (model, x, z) in new[] { ("IslandHome", 0f, 0f), ("Water", 0, 0), ("Keep2", -2, 1), ("Keep1", 2, 2) })
        {
            var solid = new SceneObject(model) { Position = new(x, 0, z) }.Add<MeshView>();
            (solid.Mesh, solid.Colour, solid.IsStatic) = (Assets.Find<Mesh>(model), Colour.Rgb(0x2C74E6), true);
            // Water replaces the blue set above with white and uses its own material.
            if (model == "Water") (solid.Material, solid.Colour, solid.CastsShadow) = (Assets.Find<Material>(model), Colour.White, false);
        }
    }
}
