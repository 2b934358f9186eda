namespace GameFramework;

/// <summary>Shows the picture that the running game's table names for its key in the current language.</summary>
public sealed class MLangImage : Component, IUILang
{
    string key = "";
    Image? target;

    /// <summary>The image takes the size of each new picture.</summary>
    public bool autoSetSize = true;
    /// <summary>For the caller's own use.</summary>
    public string Value { get; set; } = "";
    public Image? Target => target ??= Get<Image>();

    public string Key
    {
        get => key;
        set
        {
            if (key == value) return;
            key = value;
            if (IsCreated) Show(ReadImage());
        }
    }

    protected override void OnCreated() => Show(ReadImage());

    public void Refresh()
    {
        var image = ReadImage();
        CLog.LogByColor(1, 0, 0, 1, "str0:" + image.Sprite, " str1:" + image.Atlas);
        Show(image);
    }

    (string Atlas, string Sprite) ReadImage() =>
        GameFrameEntry.GetModule<LangModule>().GetImageData(key) is [var atlas, var sprite, ..] ? (atlas, sprite) : ("", "");

    /// <summary>A key without a picture leaves the last one.</summary>
    void Show((string Atlas, string Sprite) image)
    {
        if (image.Atlas.Length > 0) Target.SetSprite(image.Sprite, image.Atlas, autoSetSize);
    }
}
