namespace GameCollection;

/// <summary>Enlarges a background until it fills the whole screen, including the area of the notch. It has nothing to do with bosses.</summary>
public sealed class SceneBossUI : Component
{
    const float DesignWidth = 1080, DesignHeight = 1920, Spare = 0.02f;

    public RectTransform? trfSkins;

    protected override void OnStart()
    {
        if (trfSkins?.Object is { } picture) ScaleToCoverScreen(picture);
    }

    public static void ScaleToCoverScreen(SceneObject picture)
    {
        var byWidth = Screen.Width / DesignWidth;
        var byHeight = (AppSetting.BangsPixel + Screen.Height) / DesignHeight + Spare;
        var scale = MathF.Max(byWidth, byHeight);
        picture.LocalScale *= new Vector3(scale, scale, 1);
        picture.LocalPosition += byWidth > byHeight
            ? new(0, (byWidth * DesignHeight - Screen.Height) * 0.5f, 0)
            : new Vector3((byHeight * DesignWidth - Screen.Width) * -0.5f, 0, 0);
    }
}
