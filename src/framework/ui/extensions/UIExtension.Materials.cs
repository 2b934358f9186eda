namespace GameFramework;

// Looks that a widget takes on for a while. Without a material it looks as usual.
public static partial class UIExtension
{
    const string Bright = "_Bright";
    const float UsualBrightness = 1.5f;

    static Material? grayMaterial, markGrayMaterial, lightMaterial, flashMaterial;

    static Material? Gray => BuiltIn(ref grayMaterial, "Materials/UIGray");
    static Material? MarkGray => BuiltIn(ref markGrayMaterial, "Materials/UIMarkGray");
    static Material? Light => BuiltIn(ref lightMaterial, "Materials/UILight");
    static Material? Flash => BuiltIn(ref flashMaterial, "Materials/UIFlash");

    /// <summary>Kept as long as it lives: the next game of a process reads it anew.</summary>
    static T? BuiltIn<T>(ref T? kept, string path) where T : Asset => kept is { IsAlive: true } ? kept : kept = Assets.Find<T>(path);

    public static void SetGray(this Image image, bool gray = true) => image.Material = gray ? Gray : null;
    public static void SetGray(this Button button, bool gray = true) => Paint(button, gray ? Gray : null);

    /// <summary>Changes nothing: the template says how a sleeping button looks.</summary>
    public static void SetGrayButton(this Button button, bool gray = true) { }

    /// <summary>Everything visible below it, without its outlines and shadows.</summary>
    public static void SetGray(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllBelow<Graphic>())
        {
            if (graphic.Get<OutlineEffect>() is { } outline) outline.Enabled = !gray;
            if (graphic.Get<ShadowEffect>() is { } shadow) shadow.Enabled = !gray;
            graphic.Material = gray ? Gray : null;
        }
    }

    public static void SetGrayByUIMark(this Image image, bool gray = true) => image.Material = gray ? MarkGray : null;

    public static void SetGrayByUIMark(this SceneObject target, bool gray = true)
    {
        foreach (var graphic in target.GetAllBelow<Graphic>()) graphic.Material = gray ? MarkGray : null;
    }

    /// <summary>The brightness is that of all lit widgets.</summary>
    public static void SetLight(this Image image, bool on, float bright)
    {
        image.Material = on ? Light : null;
        if (on) image.Material?.SetFloat(Bright, bright);
    }

    public static void SetLight(this Image image, bool on = true) => image.SetLight(on, UsualBrightness);

    public static void SetLight(this Button button, bool on = true)
    {
        Paint(button, on ? Light : null);
        if (on) Light?.SetFloat(Bright, UsualBrightness);
    }

    public static void Setflash(this Image image, bool on = true) => image.Material = on ? Flash : null;
    public static void Setflash(this Button button, bool on = true) => Paint(button, on ? Flash : null);

    public static void CloseAllLight(this Image image) => image.Material = null;

    /// <summary>The button's own picture, even while hidden, and all visible ones below.</summary>
    static void Paint(Button button, Material? material)
    {
        if (button.Get<Image>() is { } own) own.Material = material;
        foreach (var image in button.Object.GetAllBelow<Image>()) image.Material = material;
    }
}
