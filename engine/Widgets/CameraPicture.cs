namespace Engine;

/// <summary>Renders what a camera sees into the <see cref="RawImage"/> on the same object.</summary>
public sealed class CameraPicture : Component
{
    /// <summary>Rendered pixels per logical unit.</summary>
    const float Sharpness = 2;

    RenderTexture? picture;

    public Camera? Camera { get; set; }

    protected override void OnEnabled()
    {
        if (Camera == null || Get<RawImage>() is not { } image) return;
        var size = Object.RectTransform!.Size * Sharpness;
        image.Picture = Camera.Target = picture = new((int)size.X, (int)size.Y);
    }

    protected override void OnDisabled()
    {
        if (Camera != null) Camera.Target = null;
        if (Get<RawImage>() is { } image) image.Picture = null;
        picture?.Dispose();
        picture = null;
    }
}
