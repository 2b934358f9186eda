/*
 * Plays through the gallery's windows in a headless game and checks what presses, drags and typed
 * text lead to. The constructor waits for HomeUI, from which the tests open the other windows. Tap
 * finds an object by name, presses it, lets frames pass and can compare HomeUI.Happened, the
 * message left by the last reaction. Open windows can block the ones below them, so the order of
 * taps within a test matters.
 */
using System.Numerics;
using AssetBundles;
using Gallery;
using Tests.Framework.Ui;

namespace Tests.Framework.Windows;

/// <summary>Tests the gallery by clicking through it like a player.</summary>
public sealed class GalleryTests : IDisposable
{
    readonly ScriptedPlayer player;
    readonly HeadlessGame game;

    public GalleryTests()
    {
        PackedGames.EnsurePacked();
        player = new(program: folder => GalleryGame.Options(folder));
        game = player.Program;
        player.WaitFor<HomeUI>();
        player.RunSeconds(0.5f);
    }

    public void Dispose()
    {
        // The logical screen size is static and one of the tests changes it, so it is reset for
        // whatever runs next.
        Screen.SetLogicalSize(Screen.DesignWidth, Screen.DesignHeight);
        player.Dispose();
    }

    static UIModule UI => GameFrameEntry.GetModule<UIModule>();
    static SceneObject Find(string name) => Scenes.Find(name) ?? throw new InvalidOperationException($"Nothing visible is called '{name}'.");

    /// <summary>
    /// Waits 45 frames after the tap, so that the next call can use a window opened by this one. If
    /// happens is null, the message isn't checked.
    /// </summary>
    void Tap(string name, string? happens = null)
    {
        game.Tap(Find(name));
        game.Step(45);
        if (happens != null) Assert.Equal(happens, HomeUI.Happened);
    }

    [Fact]
    public void Buttons_tabs_and_dialogs_react_to_presses()
    {
        Tap("Tools", "Tools");
        Tap("Buttons");
        Tap("Fight", "Fight");
        // Asleep doesn't react, so the message of the previous tap remains.
        Tap("Asleep", "Fight");
        Tap("BtnClose");
        Tap("Ask");
        // The open dialog blocks this button until it is answered.
        Tap("Buttons");
        Assert.Null(UI.GetUI<ButtonsUI>());
        Tap("BtnTrue", "Yes");
        Tap("Ask");
        Tap("BtnFalse", "No");
        Tap("Wait");
        // Comes 45 frames after Wait and is still blocked. The same tap works once another 45 +
        // 120 frames have passed.
        Tap("Buttons");
        Assert.Null(UI.GetUI<ButtonsUI>());
        game.Step(120);
        Tap("Buttons");
        Assert.NotNull(UI.GetUI<ButtonsUI>());
    }

    [Fact]
    public void Switch_slider_dropdown_and_text_field_react_to_input()
    {
        Tap("Controls");
        Tap("Special", "Special");
        HomeUI.ShowMessage("");
        Tap("Switch");
        // The message stays empty because Special no longer reacts after the switch was flipped.
        Tap("Special", "");

        var slider = Find("Slider").Get<Slider>()!;
        game.Drag(ScriptedInput.GetScreenPosition(slider.Handle!), ScriptedInput.GetScreenPosition(slider.Object));
        Assert.Equal(50, slider.Value);

        Tap("Dropdown");
        var choices = Find("Choices");
        // Y is the lower edge of a choice in the list's own coordinates. It may lie neither below
        // the list's bottom nor above 0.
        Assert.All(choices.Children, choice => Assert.InRange(choice.RectTransform!.BoundsIn(choices.RectTransform!).Y, choices.RectTransform!.Min.Y, 0));
        game.Tap(choices.Children[3]);
        Assert.Equal("Storm", HomeUI.Happened);

        Tap("Field");
        game.Touch.Type("Mei 小美");
        game.Step();
        game.Touch.PressAndReleaseKey(Key.Enter);
        game.Step();
        Assert.Equal("Hello, Mei 小美!", HomeUI.Happened);
    }

    [Fact]
    public void The_long_list_scrolls_and_its_cells_open_the_right_level()
    {
        Tap("Levels");
        Tap("Level 7", "Level 7");
        // Dragging must scroll the list without pressing a cell, so the message from Level 7 has
        // to survive.
        game.Drag(new(360, 500), new(360, 800), frames: 5);
        game.Step(120);
        Assert.Equal("Level 7", HomeUI.Happened);
        Tap("End");
        game.Step(60);
        Tap("Level 4997", "Level 4997 opens after 4996");
    }

    [Fact]
    public void A_row_scrolled_into_view_is_bought_once_and_sets_the_price_on_the_other_page()
    {
        Tap("Pages");
        game.Drag(new(200, 500), new(200, 800), frames: 5);
        game.Step(120);
        HomeUI.ShowMessage("Bought");
        // Kept in a variable, so that the row can still be checked after the change of tab has
        // hidden it.
        var row = UI.GetUI<PagesUI>()!.Get<RecyclingList>("list").FindCell(5)!;
        game.Tap(row.Find("Buy")!);
        Assert.Equal("Bought 5", HomeUI.Happened);
        Tap("TabSkins");
        Assert.Equal((false, "Costs 250"), (row.IsActive, Find("Cost").Get<Label>()!.Text));
    }

    [Fact]
    public void Coins_can_be_dragged_into_the_chest_and_return_if_dropped_elsewhere()
    {
        Tap("Coins");
        var (coin, chest) = (Find("Coin 1"), Find("Chest"));
        var home = ScriptedInput.GetScreenPosition(coin);
        // Nothing accepts a coin here, so it must be back within 0.01 of its start after 60
        // frames.
        game.Drag(home, new(360, 640));
        game.Step(60);
        Assert.Equal(0, Vector2.Distance(home, ScriptedInput.GetScreenPosition(coin)), 0.01);
        game.Drag(home, ScriptedInput.GetScreenPosition(chest));
        Assert.Equal("Coin 1 is home", HomeUI.Happened);
        Assert.False(coin.IsActive);
    }

    [Fact]
    public void The_pop_up_blocks_its_window_and_the_guide_allows_only_one_button()
    {
        Tap("Layers");
        Tap("Guide");
        // The guide lets PopUp through but not this button, so the window stays open.
        Tap("BtnClose");
        Assert.NotNull(UI.GetUI<LayersUI>());
        Tap("PopUp");
        Assert.Null(UI.GetUI<GuideUI>());
        // Two open windows have a btnClose, so each window is asked for its own. This tap is
        // blocked by TowerUI, which has to be closed before LayersUI can be.
        game.Tap(UI.GetUI<LayersUI>()!.Get("btnClose"));
        game.Step(60);
        Assert.NotNull(UI.GetUI<LayersUI>());
        game.Tap(UI.GetUI<TowerUI>()!.Get("btnClose"));
        game.Step(60);
        Tap("BtnClose");
        Assert.Null(UI.GetUI<LayersUI>());
    }

    [Fact]
    public void Figures_repeat_their_animations_and_every_effect_shows_particles()
    {
        Tap("Motion");
        var finished = 0;
        // All figures share one counter, so the six endings may come from any of them.
        foreach (var figure in Scenes.FindAllComponents<Animator>()) figure.Finished += _ => finished++;
        game.Step(180);
        Assert.True(finished >= 6);
        for (var i = 0; i < 10; i++)
        {
            game.Tap(Find("Next"));
            game.Step(10);
            Assert.True(UI.GetUI<MotionUI>()!.Get("stage").GetAllInBranch<ParticleRenderer>().Sum(p => p.Count) > 0, HomeUI.Happened);
        }
    }

    [Theory]
    [InlineData(720, 1280)]
    [InlineData(720, 1600)]
    [InlineData(1000, 1280)]
    public void Every_text_fits_its_area_on_every_screen_and_in_both_languages(int width, int height)
    {
        Screen.SetLogicalSize(width, height);
        Tap("Texts");
        for (var language = 0; language < 5; language++)
        {
            Tap("Tell");
            CheckTexts();
        }
        // Switching twice covers both languages, whichever one is active at the start. The windows
        // are opened before the switch, so the new language must also reach windows that are
        // already open.
        for (var language = 0; language < 2; language++)
        {
            foreach (var open in (Action[])[() => UI.Show<ButtonsUI>(), () => UI.Show<ControlsUI>(), () => UI.Show<LevelsUI>(), () => UI.Show<CoinsUI>(),
                () => UI.Show<LayersUI>(), () => UI.Show<MotionUI>(), () => UI.Show<PagesUI>(), () => UI.Show<ServicesUI>(), () => UI.Show<TowerUI>()])
                open();
            game.Step(60);
            var languages = GameFrameEntry.GetModule<LangModule>();
            languages.LangType = languages.LangType == ELangType.EN ? ELangType.ZH_CN : ELangType.EN;
            game.Step();
            Assert.Equal(languages.LangType == ELangType.EN ? "Gallery" : "展厅", Find("Title").Get<Label>()!.Text);
            CheckTexts();
        }
    }

    /// <summary>
    /// Passing ZH_CN skips the search for untranslated text, which TextFit makes for EN only. The
    /// space and letter size are checked in whatever language is on display.
    /// </summary>
    static void CheckTexts() => Assert.Empty(TextFit.Faults(UI.canvas, ELangType.ZH_CN));

    [Fact]
    public void Opening_and_closing_twenty_windows_leaves_no_objects_or_packages()
    {
        game.Step(120);
        // Inactive objects are counted too, so that windows which were merely hidden would show up
        // as leftovers.
        var before = UI.canvas.GetAllInBranch<Component>(inactiveToo: true).Count;
        for (var i = 0; i < 20; i++)
        {
            UI.Show<LevelsUI>();
            // Closes each window at a different stage of opening: without any frame in between for
            // i = 0, and after 57 frames for i = 19.
            game.Step(i * 3);
            UI.Close<LevelsUI>();
        }
        var last = UI.Show<LevelsUI>();
        game.Step(60);
        Assert.Single(UI._GetUINode("UIWindow").Children);
        // The closed windows have released the package, but the last window still needs it.
        Run(70);
        Assert.Equal(1, GetReferenceCount("ui/gallery/levelsui.prefab.unity3d"));
        last.CloseSelf();
        Run(70);
        Assert.Equal(-1, GetReferenceCount("ui/gallery/levelsui.prefab.unity3d"));
        Assert.Equal(before, UI.canvas.GetAllInBranch<Component>(inactiveToo: true).Count);
    }

    /// <summary>
    /// Covers long times in few frames: 70 seconds take about 350 steps of 0.2 seconds.
    /// </summary>
    void Run(float seconds)
    {
        for (var left = seconds; left > 0; left -= 0.2f) game.Step(1, 0.2f);
    }

    /// <summary>
    /// Returns -1 if the report doesn't list the bundle, which tells an unloaded bundle from one
    /// with a count of 0.
    /// </summary>
    static int GetReferenceCount(string name) => AssetBundleManager.GetDebugReport().ProviderInfos.Find(info => info.BundleName == name)?.RefCount ?? -1;
}
