/*
 * Runs the gallery in a window, opens ButtonsUI with scripted presses and compares some pixels of
 * a screenshot with ranges of colour. Player stands in for the input device: the game's polling
 * advances its script, which saves the picture and then quits the game. That makes Game.Run
 * return, and the test can decode the file and sample it.
 */
using System.Collections;
using Gallery;
using SkiaSharp;

namespace Tests.Framework.Windows;

public sealed class GalleryPictureTests
{
    /// <summary>Presses a button until its window opens, waits for the opening animation, and takes a screenshot.</summary>
    sealed class Player(string file) : IInputDevice
    {
        readonly ScriptedInput touch = new();
        IEnumerator? steps;

        /// <summary>
        /// Advances the script before polling touch, so that a press made in this step is already
        /// part of the same report.
        /// </summary>
        public void Poll(InputReport report)
        {
            steps ??= Play();
            steps.MoveNext();
            touch.Poll(report);
        }

        IEnumerator Play()
        {
            while (GameFrameEntry.HaveModule<UIModule>()?.GetUI<ButtonsUI>() == null)
            {
                // Half a second between attempts gives the window time to open after the last tap,
                // before the loop looks for it and presses again.
                for (var next = Clock.Time + 0.5; Clock.Time < next;) yield return null;
                if (Scenes.Find("Buttons") is not { } button) continue;
                touch.Press(ScriptedInput.GetScreenPosition(button));
                yield return null;
                touch.Release(ScriptedInput.GetScreenPosition(button));
                yield return null;
            }
            for (var opened = Clock.Time + 1.5; Clock.Time < opened;) yield return null;
            Game.SaveScreenshot(file);
            App.Quit();
        }
    }

    [WindowFact]
    public void A_pressed_button_opens_its_window_above_the_darkened_main_screen() => Display.RunInWindow(() =>
    {
        PackedGames.EnsurePacked();
        var folder = Directory.CreateTempSubdirectory("gallery-picture");
        var file = Path.Combine(folder.FullName, "picture.png");
        Assert.Equal(0, Game.Run(GalleryGame.Options(folder.FullName, new Player(file))));
        using var picture = SKBitmap.Decode(file);
        // The picture is already decoded, so the folder can go before the assertions, and a failed
        // one doesn't leave it behind.
        folder.Delete(recursive: true);

        var (panel, ribbon, green, tabBar) = (picture.GetColour(340, 230), picture.GetColour(120, 1110), picture.GetColour(110, 870),
            picture.GetColour(30, 40));
        Assert.True(panel is { R: > 0.9f, G: > 0.85f, B: > 0.7f and < 0.95f }, $"The panel is {panel}.");
        Assert.True(ribbon is { R: > 0.95f, G: > 0.5f and < 0.8f, B: < 0.4f }, $"The ribbon is {ribbon}.");
        Assert.True(green is { R: < 0.6f, G: > 0.7f, B: < 0.5f }, $"The green button is {green}.");
        Assert.True(tabBar is { R: < 0.15f, G: < 0.2f, B: > 0.2f and < 0.4f }, $"The tab bar in the shade is {tabBar}.");
    });
}
