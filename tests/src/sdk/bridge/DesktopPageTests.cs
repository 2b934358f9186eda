/*
 * Operates the pages of the desktop's SDK as a player would and checks what the callbacks, the
 * event file, the clipboard or a drawn picture contain afterwards. The constructor starts the
 * program and waits for its menu, and Tap finds objects by name and leaves frames around each
 * touch. Tests that need other settings dispose this game, write the settings file and start a
 * second game in the same folder, because the settings are read at the start.
 */
using ZXing;
using ZXing.Common;
using ZXing.QrCode;

namespace Tests.Sdk.Bridge;

/// <summary>Tests the pages and requests of the desktop's SDK, such as purchases, reviews, feedback and the choice of files.</summary>
public sealed class DesktopPageTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HeadlessGame game;

    public DesktopPageTests()
    {
        game = new(GameApp.CreateOptions(folder.Path));
        Assert.True(game.StepUntil(() => Scenes.Active.Name == "SampleScene"));
    }

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    void Tap(string name)
    {
        // The object is looked up only after these frames, so a page that was requested just
        // before has time to appear and settle.
        game.Step(30);
        game.Tap(Scenes.Find(name)!);
        game.Step(5);
    }

    [Fact]
    public void The_privacy_policy_can_be_opened_and_closed()
    {
        SDKToolManager.Instance!.GotoPrivacyPolicyStatic();
        game.Step(5);
        Assert.True(Intermission.IsOn);
        Tap("BtnClose");
        Assert.False(Intermission.IsOn);
    }

    [Fact]
    public void A_product_is_granted_only_if_the_player_confirms_the_purchase()
    {
        var bought = new List<string>();
        IapManager.Instance!.RegisterProducts([new("gold", "store.gold", "Gold", "", "1.00", "¥")], bought.Add);
        IapManager.Instance.IapImp!.RequestBuyProduct("gold", "", 1, false);
        // BtnFalse refuses the purchase and BtnTrue confirms it. The callback must stay silent
        // after a refusal, so the list holds one entry after both attempts.
        Tap("BtnFalse");
        Assert.Empty(bought);
        IapManager.Instance.IapImp.RequestBuyProduct("gold", "", 1, false);
        Tap("BtnTrue");
        Assert.Equal(["gold"], bought);
    }

    [Fact]
    public void Ratings_and_feedback_are_written_to_the_event_file()
    {
        AppUserManager.Instance!.ShowEvaluate();
        Tap("Star4");
        Tap("BtnSend");
        AppUserManager.Instance.ShowFeedback();
        Tap("BtnSend");
        // Sending without a topic or words leaves the page open. It closes only after both have
        // been entered below.
        Assert.True(Intermission.IsOn);
        Tap("Hard");
        Scenes.Find("Words")!.Get<InputField>()!.Text = "More dinos!";
        Tap("BtnSend");
        Assert.False(Intermission.IsOn);
        var told = File.ReadAllText(Path.Combine(folder.Path, "SDK", "Events.jsonl"));
        Assert.Contains("""
            "id":"review","stars":4}
            """, told);
        Assert.Contains("""
            "id":"feedback","topics":"Hard","words":"More dinos!"}
            """, told);
    }

    [Fact]
    public void A_topic_is_ticked_by_a_press_on_its_edge()
    {
        AppUserManager.Instance!.ShowFeedback();
        game.Step(30);
        var card = Scenes.Find("Hard")!;
        var area = card.RectTransform!;
        // A point three units inside the left side of the card, away from its middle, so the whole
        // card has to react and not just the tick.
        var edge = area.ToScreen(new(area.Min.X + 3, 0));
        game.Touch.Press(edge);
        game.Step(20);
        game.Touch.Release(edge);
        game.Step();
        Assert.True(card.Get<Toggle>()!.IsOn);
    }

    /// <summary>
    /// SkipsAds turns off the review prompt and leaves the feedback page alone, whereas a
    /// feedback_show of "0" does the reverse.
    /// </summary>
    [Theory]
    [InlineData("{}", true, true)]
    [InlineData("""{"SkipsAds": true}""", false, true)]
    [InlineData("""{"OnlineParameters": {"feedback_show": "0"}}""", true, false)]
    public void Settings_control_the_review_prompt_and_the_feedback_page(string settings, bool asksForReview, bool hasFeedback)
    {
        // The first game must end before another one starts in its folder. Dispose disposes it a
        // second time after the test, which HeadlessGame has to tolerate.
        game.Dispose();
        File.WriteAllText(Path.Combine(folder.Path, "SDK", "Settings.json"), settings);
        using var again = new HeadlessGame(GameApp.CreateOptions(folder.Path));
        Assert.Equal((asksForReview, hasFeedback), (AppUserManager.Instance!.IsShowEvaluate(), AppUserManager.Instance.IsShowFeedback()));
    }

    [Fact]
    public void A_QR_code_can_be_scanned()
    {
        // The Chinese characters check the encoding of the text as well as the drawing, since the
        // decoded text must be equal to this one.
        const string content = "https://example.com/?from=玩具&to=friends";
        var path = "";
        SDKToolManager.Instance!.createQRcodeAsyncStatic_Override(content, 300, 280, 4, drawn => path = drawn);
        // The path arrives through the callback, so the game needs these frames before the picture
        // can be loaded.
        game.Step(2);
        var picture = Texture.LoadPngFile(path)!;
        Assert.Equal((300, 280), (picture.Width, picture.Height));
        var light = new RGBLuminanceSource(picture.Pixels, picture.Width, picture.Height, RGBLuminanceSource.BitmapFormat.RGBA32);
        Assert.Equal(content, new QRCodeReader().decode(new(new HybridBinarizer(light)))?.Text);
        // An empty text gives an empty path.
        Assert.Equal("", SDKToolManager.Instance.CreateQRcodeSyncStatic("", 300, 280, 4));
    }

    [Fact]
    public void Sensitive_words_from_the_settings_are_masked_and_rejected()
    {
        game.Dispose();
        Directory.CreateDirectory(Path.Combine(folder.Path, "SDK"));
        File.WriteAllText(Path.Combine(folder.Path, "SDK", "Settings.json"), """{"SensitiveWords": ["darn", "", "坏话"]}""");
        using var again = new HeadlessGame(GameApp.CreateOptions(folder.Path));
        Assert.True(again.StepUntil(() => Scenes.Active.Name == "SampleScene"));
        var tools = SDKToolManager.Instance!;
        // Each character of a sensitive word becomes one asterisk and case is ignored: "Darn"
        // gives four and the Chinese word two. The empty word in the settings must not match
        // anything.
        Assert.Equal("**** it, **!", tools.CheckSensitiveWord("Darn it, 坏话!"));
        var heard = new List<bool>();
        foreach (var text in (string[])["\"Hello\"", "DARN"])
        {
            tools.CheckThirdSensitiveInfo_M(text, result => heard.Add(result.IsOk), 0, "");
            // The result comes through a callback, so these frames let each answer arrive before
            // the next text is checked.
            again.Step(2);
        }
        Assert.Equal([true, false], heard);
    }

    [LinuxFact(LinuxFactAttribute.HomeFolder)]
    public void The_file_page_lists_only_files_of_the_requested_formats()
    {
        // The variable belongs to the whole process, so the finally block below restores it even
        // if opening the page fails.
        var home = Environment.GetEnvironmentVariable("HOME");
        var photos = Directory.CreateDirectory(Path.Combine(folder.Path, "home", "Photos")).FullName;
        // Removing the slash makes the first name "<b>me<b>.JPG", because a slash can't be part of
        // a file name. What looks like markup must come back unchanged in the chosen path.
        foreach (var name in (string[])["<b>me</b>.JPG", "notes.txt"]) File.WriteAllText(Path.Combine(photos, name.Replace("/", "")), "");
        var heard = new List<string>();
        try
        {
            Environment.SetEnvironmentVariable("HOME", Path.Combine(folder.Path, "home"));
            // The formats mix a file extension with a media type. The picture must match
            // image/jpeg in spite of its capital letters, and notes.txt must be left out.
            SDKToolManager.Instance!.FileSelector("png,image/jpeg", heard.Add);
            game.Step(5);
        }
        finally { Environment.SetEnvironmentVariable("HOME", home); }
        var list = Scenes.Find("List")!.Get<RecyclingList>()!;
        // The list shows one entry each time: first the folder Photos, then, after it is opened,
        // the picture inside it. Choosing the picture passes its path to the callback.
        foreach (var _ in (string[])["Photos", "the picture"])
        {
            game.Step(30);
            Assert.Equal(1, list.Count);
            game.Tap(list.FindCell(1)!);
        }
        game.Step(5);
        SDKToolManager.Instance!.FileSelector("", heard.Add);
        // Closing the page without a choice still calls the callback, with an empty path, which is
        // the second entry expected below.
        Tap("Close");
        Assert.Equal([Path.Combine(photos, "<b>me<b>.JPG"), ""], heard);
    }

    /// <summary>
    /// Title and content are joined by a line break, and a default text is copied if both are
    /// empty.
    /// </summary>
    [Theory]
    [InlineData("Grid Fight", "Come and play!", "Grid Fight\nCome and play!")]
    [InlineData("", "", "Come and play Toy Battles: small toys, great battles!")]
    public void Shared_texts_are_copied_to_the_clipboard(string title, string content, string pasted)
    {
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.ShowShare, false));
        AppUserManager.Instance!.ShowShareApp(0, title, content);
        Assert.Equal(pasted, Clipboard.Text);
    }
}
