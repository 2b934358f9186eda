/*
 * Tests the life of windows in the UI module: loading, opening, sorting, hiding and closing, also
 * when these overlap or fail. Each test has its own running game and a log collector, and compares
 * hook calls, global messages, log lines and the children of the layers. UI.Show returns before
 * the template is loaded, while game.Show also steps the game until the opening animation is over.
 * Tests that interfere during loading or animation therefore use UI.Show and step by hand.
 */
using System.Numerics;
using AssetBundles;

namespace Tests.Framework.Windows;

public sealed class WindowTests : IDisposable
{
    readonly WindowGame game = new();
    readonly LogLines log = new();

    /// <summary>
    /// The list is static and would otherwise still hold the hooks of an earlier test, as a new
    /// instance of this class is made for each one.
    /// </summary>
    public WindowTests() => PlainUI.Hooks.Clear();

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    static UIModule UI => WindowGame.UI;
    static SceneObject GetLayer(string name) => UI._GetUINode(name);

    /// <summary>Returns a list that records all messages about windows, in the order in which they are sent.</summary>
    static List<string> RecordMessages()
    {
        var events = new List<string>();
        // The first argument of each message is left out and the rest follows the name, which
        // gives texts such as "GF_VisibleUI True" or just "OpenUI".
        foreach (var name in (string[])[GlobalEventType.OpenUI, GlobalEventType.CloseUI, GlobalEventType.GF_VisibleUI, GlobalEventType.GF_LoadUIOver])
            MsgDispatcher.AddEventListener(name, args => events.Add(string.Join(" ", args!.Skip(1).Prepend(name))));
        return events;
    }

    [Fact]
    public void A_window_opens_reacts_to_its_button_and_closes()
    {
        var events = RecordMessages();
        var window = UI.Show<PlainUI>(3, "a");
        // Showing a window that is still loading returns the same instance. The first arguments, 3
        // and "a", stay in force and the 4 is dropped. No hook has run yet, because no frame has
        // passed.
        Assert.Same(window, UI.Show<PlainUI>(4));
        Assert.Empty(PlainUI.Hooks);
        game.Show<PlainUI>();
        Assert.Equal(["component", "initialize", "visible True", "skin", "awake", "refresh", "later"], PlainUI.Hooks);
        Assert.Equal(["GF_VisibleUI True", "OpenUI"], events);
        // Only two arguments were given, so index 5 yields the default value 0.
        Assert.Equal((3, "a", 0f), (window.GetArg<int>(), window.GetArg<string>(1), window.GetArg<float>(5)));

        PlainUI.Hooks.Clear();
        game.Game.Tap(window.btnClose.Object);
        game.Game.Step(3);
        Assert.Equal(["before", "visible False", "dispose"], PlainUI.Hooks);
        Assert.Equal(["GF_VisibleUI False", "CloseUI"], events[2..]);
        Assert.Empty(GetLayer("UIWindow").Children);
        Assert.Null(UI.GetUI<PlainUI>());
    }

    [Fact]
    public void A_window_closed_while_loading_is_never_shown()
    {
        var window = UI.Show<MessageUI>();
        Assert.True(UI.Loading!.IsVisible());
        var waiting = window.Await();
        // Closes the window before any frame has passed. Whoever awaits it must still be released,
        // and neither the set-up nor the closing hook may run.
        UI.Close<MessageUI>();
        game.Game.Step(60);
        Assert.True(waiting.IsCompletedSuccessfully);
        Assert.DoesNotContain("component", PlainUI.Hooks);
        Assert.DoesNotContain("before", PlainUI.Hooks);
        Assert.Empty(GetLayer("UIPopup").Children);
        Assert.False(UI.Loading!.IsVisible());
        // The bundle isn't unloaded at once. After 70 seconds of game time it must be gone from
        // the report, which shows that the cancelled loading has given back its reference.
        game.Run(70);
        Assert.Equal(-1, ReferenceCount);
        Assert.Empty(log);
    }

    /// <summary>
    /// Returns -1 if the report doesn't list the bundle, to tell this from a count of 0. The bundle
    /// is that of PlainUI, whose template MessageUI inherits.
    /// </summary>
    static int ReferenceCount =>
        AssetBundleManager.GetDebugReport().ProviderInfos.Find(info => info.BundleName == "ui/windows/plainui.prefab.unity3d")?.RefCount ?? -1;

    [Fact]
    public void A_missing_window_template_is_logged_and_blocks_no_caller()
    {
        var waiting = UI.Show<MissingUI>().Await();
        game.Game.Step(60);
        Assert.True(waiting.IsCompletedSuccessfully);
        // Must come before the call of Open below, which logs a line of its own.
        Assert.EndsWith("ui/windows/missingui.prefab.unity3d", Assert.Single(log));
        Assert.Null(UI.GetUI<MissingUI>());
        Assert.False(UI.Loading!.IsVisible());
        Assert.Null(UI.Open("Tests.Framework.Nowhere", "ShopUI"));
        Assert.Contains("Tests.Framework.Nowhere.ShopUI", log[^1]);
    }

    [Fact]
    public void Each_window_is_sorted_above_earlier_ones_and_pop_ups_above_all()
    {
        // Each call opens its window, and array elements are evaluated from left to right, so this
        // is also the order of opening. The order rises by 3 per window.
        Assert.Equal([10, 13, 16], new[] { GetSortingOrder<PlainUI>(), GetSortingOrder<SecondUI>(), GetSortingOrder<ThirdUI>() });
        UI.Close<SecondUI>();
        UI.Close<ThirdUI>();
        game.Game.Step(3);
        var popUp = game.Show<MessageUI>();
        // The pop-up isn't counted as a window and has no canvas of its own, so its place in front
        // is checked by a hit test at its centre instead.
        Assert.Equal((1, null), (UI.GetWindowNum(), popUp.gameObject.Get<Canvas>()));
        // Only PlainUI is left with 10, so the next window gets 13 again instead of continuing
        // after 16.
        Assert.Equal(13, GetSortingOrder<ThirdUI>());
        var centre = ScriptedInput.GetScreenPosition(popUp.gameObject);
        Assert.Same(popUp.gameObject, EventSystem.Current!.HitTest(centre)!.Parent);

        UI.CloseAll();
        game.Game.Step(3);
        UI.UIWindowCanvasSortingOrderBy300 = true;
        Assert.Equal([100, 300], new[] { GetSortingOrder<SecondUI>(), GetSortingOrder<PlainUI>() });
    }

    int GetSortingOrder<T>() where T : BaseUI, new() => game.Show<T>().gameObject.Get<Canvas>()!.SortingOrder;

    [Fact]
    public void A_window_closed_during_its_opening_animation_sends_no_OpenUI_and_ignores_presses()
    {
        var events = RecordMessages();
        var window = UI.Show<GrowingUI>();
        Assert.True(game.Game.StepUntil(() => window.gameObject != null));
        game.Game.Step(5);
        // Proves that the window is caught in the middle of its growth, as the rest of the test
        // depends on it.
        Assert.InRange(window.gameObject.LocalScale.X, 0.01f, 0.99f);
        window.CloseSelf();
        game.Game.Step(60);
        Assert.DoesNotContain("later", PlainUI.Hooks);
        Assert.Equal(["GF_VisibleUI True", "GF_VisibleUI False", "CloseUI"], events);

        window = game.Show<GrowingUI>();
        // The first tap starts the fade-out and the other three must have no effect. The window
        // must still be alive afterwards, or these taps would have hit nothing and proved nothing.
        for (var i = 0; i < 4; i++) game.Game.Tap(window.btnClose.Object);
        Assert.Equal(1, window.Presses);
        Assert.True(window.gameObject.IsAlive);
    }

    [Fact]
    public void ScaleIn_restores_an_object_that_ScaleOut_has_shrunk()
    {
        var sign = new SceneObject("sign", UI.canvas);
        // Game.Run steps in frames of 0.2 seconds, so 0.1 gives one frame and 0.3 gives two.
        // ScaleIn must lead back to full size after either.
        foreach (var seconds in (float[])[0.1f, 0.3f])
        {
            UpdateManager.Instance.StartRoutine(UI.UIAnim(sign, EUIAnim.ScaleOut));
            game.Run(seconds);
            Assert.True(sign.LocalScale.X < 1);
            UpdateManager.Instance.StartRoutine(UI.UIAnim(sign, EUIAnim.ScaleIn));
            game.Run(0.6f);
            Assert.Equal(Vector3.One, sign.LocalScale);
        }
    }

    [Fact]
    public void A_window_hidden_during_its_opening_animation_stays_hidden()
    {
        var window = UI.Show<GrowingUI>();
        Assert.True(game.Game.StepUntil(() => window.gameObject != null));
        game.Game.Step(5);
        UI.SetActive<GrowingUI>(false);
        game.Game.Step(60);
        // Hiding sets the scale to 0, the same value that the opening animation changes. After 60
        // frames it must still be 0, so the animation can't have brought the window back.
        Assert.Equal((0, false), (window.gameObject.LocalScale.X, window.IsVisible));
        UI.SetActive<GrowingUI>(true);
        Assert.Equal(1, window.gameObject.LocalScale.X);
    }

    [Fact]
    public void A_window_whose_set_up_throws_closes_even_if_closing_throws_too()
    {
        UI.Show<FailingUI>();
        // Waits for the hook instead of using game.Show, because this window closes by itself.
        // That "later" is reached shows that opening goes on after Awake has thrown.
        Assert.True(game.Game.StepUntil(() => PlainUI.Hooks.Contains("later")));
        game.Game.Step(5);
        Assert.False(UI.UIList.ContainsKey(nameof(FailingUI)));
        Assert.Empty(GetLayer("UIWindow").Children);
        // Takes the text after the last colon of each line, which is the exception message. Each
        // failure is logged once, in the order of the calls.
        Assert.Equal(["awake failed", "before failed", "animation failed"], log.Select(line => line.Split(": ")[^1]));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Listeners_routines_and_owned_parts_end_with_their_window(bool atGameEnd)
    {
        var window = game.Show<BusyUI>();
        MsgDispatcher.SendMessage(BusyUI.Message);
        Assert.Equal((1, true, false), (window.Messages, window.Steps > 0, window.IsPartDisposed));
        if (atGameEnd) UI.CloseAllNow();
        else window.CloseSelf();
        game.Game.Step(5);
        // Taken after closing, so that any further step of the routine would show as a difference
        // below.
        var steps = window.Steps;
        MsgDispatcher.SendMessage(BusyUI.Message);
        game.Game.Step(5);
        Assert.Equal((1, steps, true), (window.Messages, window.Steps, window.IsPartDisposed));
        Assert.EndsWith("part failed", Assert.Single(log));
    }

    [Fact]
    public void A_question_appears_in_front_of_windows_opened_since_the_last_one()
    {
        var answers = new List<int>();
        game.Game.Step(60);
        for (var i = 0; i < 2; i++)
        {
            // The lambda captures the loop variable itself, not its value. It records 0 and then 1
            // because each question is answered within its own pass.
            ConfirmTips.ShowConfirm("?", () => answers.Add(i), null);
            game.Game.Step(5);
            game.Game.Tap(GetLayer("UIStory").GetAllInBranch<Button>().First(button => button.Object.Name == "BtnTrue").Object);
            // Opens a window in the layer of the questions, so the second question must come in
            // front of it to receive the tap.
            game.Show<StoryUI>();
        }
        Assert.Equal([0, 1], answers);
    }

    [Fact]
    public void An_answer_can_ask_the_next_question()
    {
        var answers = new List<string>();
        game.Game.Step(60);
        ConfirmTips.ShowConfirm("first", () =>
        {
            answers.Add("first");
            // Asked while the answer to the first question is still being handled, so closing the
            // first must not take the second along. This overload offers a single button, found
            // below as "BtnReconnect".
            ConfirmTips.ShowConfirm("second", GameFrameWorkLang.GameFrameWorkLangKey.True, () => answers.Add("second"));
        }, null);
        foreach (var name in (string[])["BtnTrue", "BtnReconnect"])
        {
            game.Game.Step(30);
            game.Game.Tap(GetLayer("UIStory").GetAllInBranch<Button>().Single(button => button.Object.Name == name).Object);
        }
        Assert.Equal(["first", "second"], answers);
        Assert.Empty(GetLayer("UIStory").GetAllInBranch<Button>());
    }

    [Fact]
    public void CloseAllExclude_keeps_one_window_and_CloseAllNow_none()
    {
        game.Show<PlainUI>();
        game.Show<SecondUI>();
        // Shown without waiting, so this window is still loading when the others are closed. The
        // last check makes sure that it doesn't appear later.
        UI.Show<ThirdUI>();
        UI.CloseAllExclude<SecondUI>();
        Assert.Equal([nameof(SecondUI)], UI.UIList.Keys);
        UI.CloseAllNow();
        Assert.Empty(UI.UIList);
        game.Game.Step(30);
        Assert.Empty(GetLayer("UIWindow").Children);
    }
}
