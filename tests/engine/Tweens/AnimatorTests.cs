/*
 * Checks the animator on a small figure that is read from markup and instantiated anew for each
 * test. The clips are chosen by the parameter "Role", by the trigger "attack" or by name. The
 * tests advance the game by frames of a sixtieth of a second and compare the values of Body and
 * Hand with the keys of the clips, while the handlers of Called and Finished note their events in
 * one list, which also shows their order.
 */
using System.Numerics;

namespace Tests.Engine.Tweens;

public sealed class AnimatorTests : IDisposable
{
    /// <summary>
    /// Body and Hand have values of their own, such as a height of 1 and a scale of 2, so that
    /// animated values that replace them can be told from values that are combined with them. The
    /// part "Foot" has no object in the figure and must be ignored without a log line. Blink and
    /// wave have no condition and play only by name.
    /// </summary>
    const string Figure = """
        <object with="animator">
          <object name="Body" at="0 1 0" scale="2"><sprite name="Hand" at="1 0 0" sprite.sorting-order="3"/></object>
          <animator.clips>
            <clip name="walk" when="Role 0" loops="true" blend="0">
              <part name="Body" place="0: 0, 0.5 linear: 0 1 0, 1 linear: 0"/>
              <part name="Hand" scale="0: 1, 0.25 linear: 3, 0.5 linear: 1"/>
              <part name="Foot" place="0: 0, 1: 5"/>
              <call at="0.25" name="Step" text="left"/>
            </clip>
            <clip name="blink" length="1" loops="true"><part name="Hand" active="0: true, 0.25: false"/></clip>
            <clip name="fall" when="Role 1" blend="0"><part name="Body" turn="0: 0, 0.5: 90 0 0" scale="0: 1, 0.5: 1 0.5 1"/></clip>
            <clip name="strike" on="attack" blend="0">
              <part name="Hand" turn="0: 0, 0.5 linear: 30" sprite.sorting-order="0: 3, 0.1: 7" colour="0: #FFF, 0.5 linear: #F00"
                active="0: true, 0.4: false, 0.5: true"/>
              <call at="0.5" name="Hit"/>
            </clip>
            <clip name="wave" blend="0.2"><part name="Hand" place="0: 0 2 0, 1: 0 2 0"/></clip>
          </animator.clips>
        </object>
        """;

    readonly HeadlessGame game = new(new() { ContentFolder = "nowhere" });
    readonly LogLines log = new();
    readonly List<string> told = [];
    readonly Animator animator;
    readonly SceneObject body, hand;

    public AnimatorTests()
    {
        var figure = Template.Read(Figure, "Figure").Instantiate();
        (animator, body, hand) = (figure.Get<Animator>()!, figure.Find("Body")!, figure.Find("Body/Hand")!);
        animator.Called += (name, text) => told.Add(name + text);
        animator.Finished += name => told.Add(name + " over");
    }

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    [Fact]
    public void A_parameter_selects_the_clip_and_parts_move_relative_to_their_template()
    {
        Assert.Equal(["Role", "attack"], animator.Parameters);
        Assert.True(animator.IsPlaying("walk"));
        game.Step(30);
        // After 0.5 seconds the key adds 1 to the height 1 of the template. The next 60 frames are
        // one whole loop and lead to the same height.
        Assert.Equal(2, body.LocalPosition.Y, 0.01f);
        Assert.Equal(["Stepleft"], told);
        game.Step(60);
        Assert.Equal(2, body.LocalPosition.Y, 0.01f);

        animator.SetParameter("Role", 1);
        game.Step(15);
        // A quarter of a second is half of the turn from 0 to 90 degrees.
        Assert.Equal(45, body.LocalAngles.X, 0.1f);
        game.Step(25);
        // Fall doesn't animate the place, so the height returns to that of the template. Its scale
        // multiplies the template's: 2 times (1, 0.5, 1) is (2, 1, 2).
        Assert.Equal((1, new Vector3(2, 1, 2)), (body.LocalPosition.Y, body.LocalScale));
        Assert.Equal(90, body.LocalAngles.X, 0.1f);
        Assert.Equal("fall over", told[^1]);
        Assert.False(animator.IsPlaying("fall"));
        Assert.Equal(1, animator.GetParameter("Role"));
        Assert.Empty(log);
    }

    [Fact]
    public void A_value_with_shorter_keys_repeats_in_a_looping_clip()
    {
        game.Step(45);
        // The keys of the hand's scale end at 0.5 seconds, in a clip of 1 second. At 0.75 they are
        // in their second pass at 0.25, where the value is 3.
        Assert.Equal(3, hand.LocalScale.X, 0.1f);
    }

    [Fact]
    public void A_flag_with_shorter_keys_keeps_its_last_value_in_a_looping_clip()
    {
        animator.Play("blink");
        game.Step(10);
        Assert.True(hand.IsOwnActive);
        // At 0.75 seconds the flag still has the value of its last key at 0.25. It becomes true
        // again only when the whole clip restarts, which the last check sees at about 1.17
        // seconds.
        game.Step(35);
        Assert.False(hand.IsOwnActive);
        game.Step(25);
        Assert.True(hand.IsOwnActive);
    }

    [Fact]
    public void A_trigger_plays_its_clip_once_before_the_parameters_select_the_next()
    {
        animator.PlayByTrigger("attack");
        var sprite = hand.Get<SpriteRenderer>()!;
        game.Step(15);
        Assert.Equal(15, hand.LocalAngles.Y, 0.1f);
        // Colour moves gradually from white to red, so green is at 0.5 halfway, but the sorting
        // order jumps to 7 at its key at 0.1 seconds.
        Assert.Equal((7, 0.5f), (sprite.SortingOrder, MathF.Round(sprite.Colour.G, 2)));
        game.Step(11);
        Assert.False(hand.IsActive);
        game.Step(5);
        Assert.Equal(["Hit", "strike over"], told);
        Assert.True(hand.IsActive && animator.IsPlaying("walk"));
        // Walk doesn't animate these values of the hand, so they must return to the template when
        // it takes over.
        game.Step();
        Assert.Equal((0, 3, Colour.White), (hand.LocalAngles.Y, sprite.SortingOrder, sprite.Colour));
    }

    [Fact]
    public void A_clip_blends_in_from_the_previous_one_or_shows_only_its_first_frame()
    {
        animator.Play("wave");
        game.Step(6);
        // Six frames are half of the blend time of 0.2 seconds, so the hand is halfway between 0
        // and 2.
        Assert.Equal(1, hand.LocalPosition.Y, 0.05f);
        game.Step(10);
        Assert.Equal(2, hand.LocalPosition.Y, 0.01f);

        animator.ShowFirstFrame("walk");
        // The frame is applied without a step, and without the blend from wave. The clip then
        // stands still; if it ran, the body would be higher after 20 frames.
        Assert.Equal((0, 1), (hand.LocalPosition.Y, body.LocalPosition.Y));
        game.Step(20);
        Assert.Equal(1, body.LocalPosition.Y);
        // Other code can change the values that the paused clip doesn't animate.
        hand.LocalPosition = new(9, 0, 0);
        game.Step(5);
        Assert.Equal(9, hand.LocalPosition.X);
    }

    [Fact]
    public void A_figure_that_is_shown_again_starts_its_animation_from_the_beginning()
    {
        animator.SetParameter("Role", 1);
        game.Step(20);
        animator.Object.SetActive(false);
        // Hiding the figure puts the values of the template back at once, in the middle of fall.
        // Shown again, it plays walk, the clip for Role 0, although Role had been set to 1.
        Assert.Equal((new Vector3(2), 0), (body.LocalScale, body.LocalAngles.X));
        animator.Object.SetActive(true);
        Assert.True(animator.IsPlaying("walk"));
    }

    [Fact]
    public void Unknown_clip_and_parameter_names_are_logged_and_ignored()
    {
        animator.Play("dance");
        animator.SetParameter("Rolle", 1);
        Assert.True(animator.IsPlaying("walk"));
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void A_hundred_animated_figures_allocate_no_memory()
    {
        // Removes the figure of the constructor, so that exactly a hundred are measured.
        animator.Object.Destroy();
        var template = Template.Read(Figure, "Figure");
        for (var i = 0; i < 100; i++) template.Instantiate().Get<Animator>()!.IsScattered = true;
        // The frames before the measurement cover more than one loop of walk, so memory that is
        // allocated only on first use isn't counted.
        game.Step(70);
        var before = GC.GetAllocatedBytesForCurrentThread();
        game.Step(100);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
