namespace Gallery;

/// <summary>Page for services of the platform: a purchase, a QR code, a file dialog, and an advert that is shown while the window is open.</summary>
public sealed class ServicesUI : PageUI
{
    int advert = -1;

    protected override void OpenLater()
    {
        base.OpenLater();
        var code = Get<RawImage>("code");
        SDKToolManager.Instance!.createQRcodeAsyncStatic_Override("Toy Battles 玩具战场", 240, 240, 2, path => code.Picture = Texture.LoadPngFile(path));
        Get<Button>("btnFile").AddClick(() => SDKToolManager.Instance.FileSelector("", path => HomeUI.ShowMessage(Path.GetFileName(path))));
        advert = AdsManager.Instance!.ShowInformationFlow(Get<RectTransform>("advert"));
    }

    protected override void CloseBefore()
    {
        base.CloseBefore();
        AdsManager.Instance!.RemoveInformationFlow(advert);
    }
}
