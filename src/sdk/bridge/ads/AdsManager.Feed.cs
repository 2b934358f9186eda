using System.Collections;

namespace KVNSDK;

// Feed adverts: the native SDK draws them on top of an area that a window leaves free.
public sealed partial class AdsManager
{
    const int NotShown = -1, NoAdvert = 0, AdvertGone = 3;
    const double ResizeDelay = 0.2;

    const int InformationFlowscene = 2, InformationFlowID = 99;

    // Colours of the advert as red, green and blue, 0 to 255.
    int[] TitleColor = [0, 0, 0], ActionBackgroundColor = [0, 0, 0], ActionColor = [0, 0, 0];
    bool isUseNewInfoFlow;
    int currInformationFlowId = NotShown;
    RectTransform? LstInformationFlowRoot;

    [KnownOutside]
    public void SetInformationFlowUIColor(int titleColorR, int titleColorG, int titleColorB, int actionBackgroundColorR, int actionBackgroundColorG,
        int actionBackgroundColorB, int actionColorR, int actionColorG, int actionColorB)
    {
        TitleColor = [titleColorR, titleColorG, titleColorB];
        ActionBackgroundColor = [actionBackgroundColorR, actionBackgroundColorG, actionBackgroundColorB];
        ActionColor = [actionColorR, actionColorG, actionColorB];
    }

    /// <summary>Shows a feed advert in this area and returns its ID, or -1 if there is none. The area's parts are found by the names of its children.</summary>
    public int ShowInformationFlow(RectTransform InformationFlowRoot) => ShowFeedAdvert(InformationFlowRoot, InformationFlowscene, isNew: false);

    /// <summary>Like <see cref="ShowInformationFlow"/>, but the parts of the area are found through the outlets of its object.</summary>
    [KnownOutside]
    public int ShowInformationFlowNew(RectTransform InformationFlowRoot, int SceneId) => ShowFeedAdvert(InformationFlowRoot, SceneId, isNew: true);

    int ShowFeedAdvert(RectTransform root, int scene, bool isNew)
    {
        (isUseNewInfoFlow, LstInformationFlowRoot) = (isNew, root);
        if (FeedArea.Find(root, isNew) is not { } area) return NotShown;
        area.HideLoading();
        var status = GetAdsStatusStatic(scene, InformationFlowID);
        if (IsOpenRemoveAds_Override())
        {
            if (isNew) CLog.AdsLog("Ads:去除广告，信息流状态设置成0");
            status = NoAdvert;
        }
        CLog.AdsLog("Ads:信息流状态=====" + status);
        area.ShowPartsForStatus(status);
        if (status == NoAdvert) return NotShown;

        var whole = CalculationPlatformRect(root);
        return currInformationFlowId = ShowAdsStatic(scene, InformationFlowID, whole, GetRectRelativeToAdvert(whole, area.Picture),
            GetRectRelativeToAdvert(whole, area.Footer),
            TitleColor, ActionBackgroundColor, ActionColor);
    }

    static int[] GetRectRelativeToAdvert(int[] whole, RectTransform part)
    {
        var rect = CalculationPlatformRect(part);
        return [rect[0] - whole[0], rect[1] - whole[1], rect[2], rect[3]];
    }

    /// <summary>Returns left, top, width and height of an area in screen pixels, measured from the upper left corner.</summary>
    static int[] CalculationPlatformRect(RectTransform area)
    {
        var corners = area.GetRect4ScreenPointPoint(GameFrameEntry.GetModule<UIModule>().UICamera);
        var (upperLeft, lowerLeft, upperRight) = (corners[0], corners[1], corners[2]);
        return [(int)upperLeft.X, (int)(Screen.Height - upperLeft.Y), (int)(upperRight.X - upperLeft.X), (int)(upperLeft.Y - lowerLeft.Y)];
    }

    /// <summary>Removes the current feed advert. Only one is shown at a time, so every ID that isn't negative means this one.</summary>
    public void RemoveInformationFlow(int id)
    {
        if (id < 0) return;
        CLog.AdsLog($"Ads:InformationFlow====移除信息流[{currInformationFlowId}]");
        RemoveAdsWidgetStatic(currInformationFlowId);
        currInformationFlowId = NotShown;
    }

    [FromNative]
    void requestGameOverBigAdsCallback(string data)
    {
        CLog.AdsLog("Ads:requestGameOverBigAdsCallback" + data);
        var result = Util.GetInt(Util.DataParse(data), "result");
        if (currInformationFlowId < 0)
        {
            CLog.AdsLog("Ads:请求移除信息流失败，信息流ID为小于0");
            return;
        }
        var area = LstInformationFlowRoot is { IsAlive: true } root ? FeedArea.Find(root, isUseNewInfoFlow) : null;
        if (result != AdvertGone)
        {
            area?.HideLoading();
            return;
        }
        area?.ShowPartsForStatus(NoAdvert);
        RemoveAdsWidgetStatic(currInformationFlowId);
    }

    internal void NotifyScreenSizeChanged() => StartRoutine(ReopenFeedAfterResize());

    IEnumerator ReopenFeedAfterResize()
    {
        var (id, root) = (currInformationFlowId, LstInformationFlowRoot);
        if (id < 0 || root == null)
        {
            CLog.AdsLog("Ads:InformationFlow====信息流还没有显示，不用处理分辨率变化导致信息流错位问题");
            yield break;
        }
        yield return Wait.Seconds(ResizeDelay);
        // During the wait, the window has removed the advert or shown another one.
        if (id != currInformationFlowId) yield break;
        CLog.AdsLog($"Ads:InformationFlow====屏幕分辨率发生变化,关闭信息流。重新打开一次 Screen.height[{Screen.Height}] Screen.width[{Screen.Width}]");
        RemoveInformationFlow(id);
        // Adverts of ShowInformationFlowNew are also reopened this way. The games here don't use that method.
        if (root is { IsAlive: true, Object.IsActive: true }) ShowInformationFlow(root);
    }

    internal int GetAdsStatusStatic(int scene, int id) => Sdk.GetAdsStatusStatic(scene, id);
    internal int ShowAdsStatic(int scene, int id, int[] rootRect, int[] pictureRect, int[] footerRect, int[] titleColor,
        int[] actionBackgroundColor, int[] actionColor) =>
        Sdk.ShowAdsStatic(scene, id, rootRect, pictureRect, footerRect, titleColor, actionBackgroundColor, actionColor);
    internal void RemoveAdsWidgetStatic(int index) => Sdk.RemoveAdsWidgetStatic(index);
    [KnownOutside] public void SetAdsVisibleStatic(int index, bool visible) => Sdk.SetAdsVisibleStatic(index, visible);
    [KnownOutside] public void RequestGameOverBigAdsStatic() => Sdk.RequestGameOverBigAdsStatic();
    [KnownOutside] public bool DelayShowBigAdsStatic() => Sdk.DelayShowBigAdsStatic();
}
