namespace KVNSDK;

/// <summary>
/// The area of a window in which a feed advert can appear. It contains a picture and a footer of the window's own, a mask behind the
/// advert's picture, a loading sign and a text. In older windows the images are disabled while an advert covers them; in newer
/// ones their objects are deactivated.
/// </summary>
sealed class FeedArea
{
    readonly Image picture, footer;
    readonly SceneObject? mask, loading, text;
    readonly bool isNew;

    FeedArea(Image picture, Image footer, SceneObject? mask, SceneObject? loading, SceneObject? text, bool isNew)
    {
        this.picture = picture;
        this.footer = footer;
        this.mask = mask;
        this.loading = loading;
        this.text = text;
        this.isNew = isNew;
    }

    public RectTransform Picture => picture.Object.RectTransform!;
    public RectTransform Footer => footer.Object.RectTransform!;

    /// <summary>Finds the parts of the area. Returns null if the picture or the footer is missing.</summary>
    public static FeedArea? Find(RectTransform root, bool isNew)
    {
        var parts = isNew ? new OutletObjects(root.Object) : null;
        if (Part("PictureRect")?.Get<Image>() is not { } picture || Part("FooterRect")?.Get<Image>() is not { } footer) return null;
        var mask = isNew ? Part("PictureMask") : picture.Object.Find("PictureMask") ?? CreateMask(picture.Object);
        var text = isNew ? Part("afterAd") : picture.Object.GetInDescendants<Label>(inactiveToo: true)?.Object;
        return new(picture, footer, mask, Part("SnowflakeImg"), text, isNew);

        SceneObject? Part(string name) => isNew ? parts!.GetGameObject(name) : root.Object.Find(name);
    }

    static SceneObject CreateMask(SceneObject picture)
    {
        var mask = new SceneObject("PictureMask", picture);
        mask.GetOrAdd<RectTransform>().FillParent();
        mask.Add<Image>();
        return mask;
    }

    public void HideLoading() => loading?.SetActive(false);

    /// <summary>
    /// Shows the parts that belong to an advert status. 0: no advert, so the window's own picture. 1: the mask for the advert's
    /// picture. 2: mask and footer. 3: the window's own picture, footer and text. Other values only hide the text.
    /// </summary>
    public void ShowPartsForStatus(int status)
    {
        if (isNew) text?.SetActive(status == 3);
        else text?.Get<Label>()!.SetAlpha(status == 3 ? 1 : 0);
        if (status is < 0 or > 3) return;
        SetVisible(picture, status is 0 or 3);
        mask?.SetActive(status is 1 or 2);
        SetVisible(footer, status is 2 or 3);
    }

    void SetVisible(Image image, bool on)
    {
        if (isNew) image.Object.SetActive(on);
        else image.Enabled = on;
    }
}
