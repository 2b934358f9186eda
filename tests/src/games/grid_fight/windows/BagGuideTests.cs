/*
 * Opens the explanation of the bag directly and checks that its dots turn the pages. The
 * constructor brings the program to the game window first, because the explanation is shown on top
 * of it.
 */
using Proj_serka.Battle;
using Proj_serka.Guide;

namespace Tests.Games.GridFight;

public sealed class BagGuideTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public BagGuideTests()
    {
        player.Start(nameof(Proj_serka));
        player.WaitFor<GameUI>();
        player.RunSeconds(1);
    }

    public void Dispose() => player.Dispose();

    [Fact]
    public void A_tap_on_a_dot_shows_its_page_of_the_bag_explanation()
    {
        var guide = GameFrameEntry.GetModule<UIModule>().Show<BagGuideUI>();
        // The window loads after Show has returned, so its dots can't be tapped before it is
        // ready.
        player.WaitUntil(() => guide.IsReady);
        player.RunSeconds(1);
        var window = player.Find("BagGuideUI/objImgs");
        // Starts at 2, because the first page is already visible and a tap on its dot would prove
        // nothing.
        for (var page = 2; page <= 4; page++)
        {
            player.Tap($"BagGuideUI/objGuideList/Dot{page}");
            player.RunSeconds(1);
            // A page is shown when its centre lies at the centre of the frame, with one pixel of
            // tolerance for the end of the movement.
            Assert.Equal(ScriptedInput.GetScreenPosition(window).X, ScriptedInput.GetScreenPosition(window.FindDescendant($"Page{page}")!).X, 1f);
        }
    }
}
