namespace KVNSDK;

/// <summary>
/// What a window puts where a feed advert may come: a picture and a footer of its own, a mask behind the
/// advert's picture, a sign that it is loading, and a text. Older windows have images that are switched off,
/// newer ones hide the objects.
/// </summary>
sealed class FeedRoom
{
    readonly Image picture, footer;
    readonly SceneObject? mask, loading, text;
    readonly bool isNew;

    FeedRoom(Image picture, Image footer, SceneObject? mask, SceneObject? loading, SceneObject? text, bool isNew) =>
        (this.picture, this.footer, this.mask, this.loading, this.text, this.isNew) = (picture, footer, mask, loading, text, isNew);

    public RectTransform Picture => picture.Object.RectTransform!;
    public RectTransform Footer => footer.Object.RectTransform!;

    /// <summary>None for a window without picture or footer.</summary>
    public static FeedRoom? Find(RectTransform root, bool isNew)
    {
        var parts = isNew ? new OutletObjects(root.Object) : null;
        if (Part("PictureRect")?.Get<Image>() is not { } picture || Part("FooterRect")?.Get<Image>() is not { } footer) return null;
        var mask = isNew ? Part("PictureMask") : picture.Object.Find("PictureMask") ?? NewMask(picture.Object);
        var text = isNew ? Part("afterAd") : picture.Object.GetInDescendants<Label>(inactiveToo: true)?.Object;
        return new(picture, footer, mask, Part("SnowflakeImg"), text, isNew);

        SceneObject? Part(string name) => isNew ? parts!.GetGameObject(name) : root.Object.Find(name);
    }

    static SceneObject NewMask(SceneObject picture)
    {
        var mask = new SceneObject("PictureMask", picture);
        mask.GetOrAdd<RectTransform>().Fill();
        mask.Add<Image>();
        return mask;
    }

    public void HideLoading() => loading?.SetActive(false);

    /// <summary>The status says what the advert covers: 0 nothing, 1 the picture, 2 both, 3 neither, beside a text.
    /// Others leave all but the text as it is.</summary>
    public void Arrange(int status)
    {
        if (isNew) text?.SetActive(status == 3);
        else text?.Get<Label>()!.SetAlpha(status == 3 ? 1 : 0);
        if (status is < 0 or > 3) return;
        Show(picture, status is 0 or 3);
        mask?.SetActive(status is 1 or 2);
        Show(footer, status is 2 or 3);
    }

    void Show(Image image, bool on)
    {
        if (isNew) image.Object.SetActive(on);
        else image.Enabled = on;
    }
}
