/*
 * Runs the packed Gallery game without a display and compares the placeholder area in its window
 * with the advert laid over it. The constructor starts the game and opens the window, so each test
 * begins with the "Advert" object in the scene. The layout test uses the SDK the game starts with,
 * while the other two replace NativeClass.SDK with a scripted one and call AdsManager directly.
 * The static helpers look objects up afresh, since closing and opening the window replaces them.
 */
using System.Numerics;
using Gallery;

namespace Tests.Sdk.Bridge;

/// <summary>Tests feed adverts in a window of the test game "Gallery".</summary>
public sealed class FeedAdTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HeadlessGame game;

    public FeedAdTests()
    {
        PackedGames.EnsurePacked();
        game = new(GalleryGame.Options(folder.Path));
        // The tap in OpenWindow needs the "Services" button, and Find would hand it null before
        // the scene has loaded.
        Assert.True(game.StepUntil(() => Scenes.Find("Services") != null));
        game.Step(60);
        OpenWindow();
    }

    public void Dispose()
    {
        // The game goes first because it was started on this folder and may still use files in it.
        game.Dispose();
        folder.Dispose();
    }

    static AdsManager Ads => AdsManager.Instance!;
    static SceneObject Find(string name) => Scenes.Find(name)!;
    static RectTransform AdvertArea => Find("Advert").RectTransform!;

    void OpenWindow()
    {
        game.Tap(Find("Services"));
        game.Step(60);
    }

    static void AssertPosition()
    {
        // FeedCard is a scene object of its own, not a child of the advert area. Its position
        // therefore has to be compared on the screen, for the whole card as well as for the
        // picture and the footer.
        var card = Find("FeedCard").Find("Card")!;
        AssertSameArea(AdvertArea, card);
        AssertSameArea(AdvertArea.Object.Find("PictureRect")!.RectTransform!, card.Find("Picture")!);
        AssertSameArea(AdvertArea.Object.Find("FooterRect")!.RectTransform!, card.Find("Footer")!);
    }

    /// <summary>Checks that both rectangles cover the same area. Up to two pixels may differ, because the native SDK receives integers.</summary>
    static void AssertSameArea(RectTransform room, SceneObject part)
    {
        // Checking both opposite corners covers position and size; one corner alone would accept a
        // card of the wrong size. The limit applies to the distance, so offsets of 1 and 1 give
        // about 1.4 and pass, while 2 and 2 give about 2.8 and fail.
        Assert.InRange(Vector2.Distance(room.ToScreen(room.Min), part.RectTransform!.ToScreen(part.RectTransform.Min)), 0, 2);
        Assert.InRange(Vector2.Distance(room.ToScreen(room.Max), part.RectTransform.ToScreen(part.RectTransform.Max)), 0, 2);
    }

    [Fact]
    public void The_advert_covers_its_area_and_is_removed_with_the_window()
    {
        AssertPosition();
        Screen.SetLogicalSize(720, 1600);
        game.Step(60);
        AssertPosition();

        // Close the window while the advert waits to be repositioned.
        Screen.SetLogicalSize(720, 1280);
        // Three frames are far fewer than the 60 allowed for the move above. The repositioning is
        // thus still pending when the window closes, and must not bring FeedCard back afterwards.
        game.Step(3);
        game.Tap(Find("BtnClose"));
        game.Step(60);
        Assert.Null(Scenes.Find("FeedCard"));
        // With adverts removed, the reopened window still has its placeholder but must not request
        // a card for it.
        Ads.SetRemoveAds_M();
        OpenWindow();
        Assert.NotNull(Scenes.Find("Advert"));
        Assert.Null(Scenes.Find("FeedCard"));
    }

    /// <summary>
    /// The four flags are the picture's image, the mask, the footer's image and the visibility of
    /// text inside the picture. Status 3, for example, shows all but the mask. Statuses 0 and 5
    /// look the same, but 0 yields no advert (-1) and 5 yields the ID 7.
    /// </summary>
    [Theory]
    [InlineData(0, true, false, false, false)]
    [InlineData(1, false, true, false, false)]
    [InlineData(2, false, true, true, false)]
    [InlineData(3, true, false, true, true)]
    [InlineData(5, true, false, false, false)]
    public void The_advert_status_determines_which_parts_the_window_shows(int status, bool picture, bool mask, bool footer, bool text)
    {
        var (room, sdk) = (AdvertArea, new ScriptedSDK { ["getAdsStatusStatic"] = 0, ["showAdsStatic"] = 7 });
        NativeClass.SDK = sdk;
        // The label is added before the calls below so that they also set its alpha, which Shown
        // reads as the fourth flag.
        var words = new SceneObject("Words", room.Object.Find("PictureRect")).Add<Label>();
        // While the status is 0 the result is -1, although the SDK would offer 7. The second call
        // must then read the new status instead of keeping this failure.
        Assert.Equal(-1, Ads.ShowInformationFlow(room));
        sdk["getAdsStatusStatic"] = status;
        Assert.Equal(status == 0 ? -1 : 7, Ads.ShowInformationFlow(room));
        Assert.Equal((picture, mask, footer, text), Shown());

        // The native SDK has removed its advert.
        if (status == 0) return;
        NativeMessages.SendMessage("requestGameOverBigAdsCallback", """{"result":"3"}""");
        // Native messages are handled in a later frame, so the reset to the plain picture and the
        // removal of advert 7 cannot be seen at once.
        game.Step(2);
        Assert.Equal((true, false, false, false), Shown());
        Assert.Equal("removeAdsWidgetStatic(7)", sdk.Calls[^1]);

        (bool, bool, bool, bool) Shown() => (room.Object.Find("PictureRect")!.Get<Image>()!.Enabled, room.Object.Find("PictureRect/PictureMask")!.IsActive,
            room.Object.Find("FooterRect")!.Get<Image>()!.Enabled, words.Colour.A == 1);
    }

    [Fact]
    public void The_parts_of_an_advert_area_can_be_outlets()
    {
        NativeClass.SDK = new ScriptedSDK { ["getAdsStatusStatic"] = 3, ["showAdsStatic"] = 8 };
        var room = AdvertArea.Object;
        var outlets = room.Add<UIOutlet>();
        outlets.Names = ["PictureRect", "FooterRect", "afterAd"];
        // Names and Objects are parallel lists: the object at an index belongs to the name at the
        // same index.
        outlets.Objects = [room.Find("PictureRect")!, room.Find("FooterRect")!, new("afterAd", room)];
        Assert.Equal(8, Ads.ShowInformationFlowNew(AdvertArea, 4));
        Assert.All(outlets.Objects, part => Assert.True(part.IsActive));
        // The same outlets are used again, so status 1 has to switch off the parts that status 3
        // has just switched on.
        NativeClass.SDK = new ScriptedSDK { ["getAdsStatusStatic"] = 1, ["showAdsStatic"] = 9 };
        Assert.Equal(9, Ads.ShowInformationFlowNew(AdvertArea, 4));
        Assert.All(outlets.Objects, part => Assert.False(part.IsActive));
    }
}
