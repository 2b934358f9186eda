namespace GameFramework;

/// <summary>Shows the sprite that the running game's table contains for a key and the current language.</summary>
[KnownOutside("For templates of other games.")]
public sealed class MLangImage : Component, IUILang
{
    string key = "";
    Image? target;

    /// <summary>Whether the image takes the size of each new sprite.</summary>
    public bool autoSetSize = true;
    /// <summary>A text for the caller's own use. It isn't shown.</summary>
    public string Value { get; set; } = "";
    public Image? Target => target ??= Get<Image>();

    public string Key
    {
        get => key;
        set
        {
            if (key == value) return;
            key = value;
            if (IsCreated) Show(GetAtlasAndSpriteNames());
        }
    }

    protected override void OnCreated() => Show(GetAtlasAndSpriteNames());

    public void Refresh()
    {
        var image = GetAtlasAndSpriteNames();
        CLog.LogByColor(1, 0, 0, 1, "str0:" + image.Sprite, " str1:" + image.Atlas);
        Show(image);
    }

    (string Atlas, string Sprite) GetAtlasAndSpriteNames() =>
        GameFrameEntry.GetModule<LangModule>().GetImageData(key) is [var atlas, var sprite, ..] ? (atlas, sprite) : ("", "");

    /// <summary>Shows a sprite. If the key has none, the previous sprite stays visible.</summary>
    void Show((string Atlas, string Sprite) image)
    {
        if (image.Atlas.Length > 0) Target.SetSprite(image.Sprite, image.Atlas, autoSetSize);
    }
}
