/*
 * Tests the scene in which a game is chosen: its cards, the toy battle in the background, the
 * music and the touch sounds. No game is started; the constructor waits until the scene is active
 * and has settled, and each test then steps frames and looks at scene objects. Frame counts stand
 * for time, with 60 frames to a second.
 */
using GameCollection;

namespace Tests.Games.Shared;

public sealed class ChoiceSceneTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public ChoiceSceneTests()
    {
        player.WaitUntil(static () => Scenes.Active.Name == "SampleScene");
        player.RunSeconds(1.5f);
    }

    public void Dispose() => player.Dispose();

    /// <summary>
    /// Evaluated anew at each use, so every count reflects the current frame.
    /// </summary>
    static IEnumerable<MeshRenderer> Soldiers => Scenes.FindAllComponents<ToyRoad>().SelectMany(road => road.Object.GetAllInBranch<MeshRenderer>());

    [Fact]
    public void A_card_without_its_game_shows_a_note_for_a_moment()
    {
        var card = Scenes.FindAllComponents<GameCard>()[0];
        card.mineGameName = "nowhere";
        player.Tap(card);
        player.RunFrames(30);
        Assert.True(card.NotYet!.Object.IsActive);
        // A text equal to its key would mean that the translation was not found.
        Assert.NotEqual("Choice.NotYet", card.NotYet.Object.GetInDescendants<Label>()!.Text);
        player.RunFrames(180);
        Assert.False(card.NotYet.Object.IsActive);
        Assert.Equal("SampleScene", Scenes.Active.Name);
    }

    [Fact]
    public void The_toy_battle_never_ends_and_keeps_its_fixed_towers()
    {
        var camps = new HashSet<int>();
        for (var minute = 0; minute < 10; minute++)
        {
            // Plays one minute, 60 * 60 frames, between samples. The lower bound of 4 shows that
            // the battle goes on, the upper of 60 that soldiers do not pile up.
            player.RunFrames(60 * 60);
            Assert.InRange(Soldiers.Count(), 4, 60);
            camps.Add(Scenes.Find("FreeKeep")!.Get<ToyTower>()!.Camp);
        }
        // The free tower may change hands among the camps 0 to 2, whereas the blue one must still
        // belong to camp 1 after ten minutes.
        Assert.True(camps.IsSubsetOf([0, 1, 2]));
        Assert.Equal(1, Scenes.Find("BlueKeep")!.Get<ToyTower>()!.Camp);
    }

    [Fact]
    public void The_music_uses_the_players_volume_and_fades_with_the_screen()
    {
        var music = Scenes.FindAllComponents<SoundSource>().Single();
        Assert.Equal(("MusicMeadow", true, 1f), (music.Clip!.Name, music.IsPlaying, music.Volume));
        GlobalData.MusicGameVolume = 0.5f;
        player.RunFrames();
        Assert.Equal(0.5f, music.Volume);
        TransitionAnima.I.Hide();
        player.RunFrames(15);
        // The fade starts from the player's 0.5, not from full volume: partly down after 15 frames
        // and silent after 35.
        Assert.InRange(music.Volume, 0.1f, 0.4f);
        player.RunFrames(20);
        Assert.Equal(0, music.Volume);
    }

    [Fact]
    public void A_card_plays_sounds_when_it_is_pressed_and_clicked()
    {
        static int Heard() => Mixer.Voices.Count(static voice => !voice.IsFree);
        // Counts relative to the voices already busy, such as the music. The press and the release
        // must each add one, and the first sound must still be playing at the second count.
        var before = Heard();
        var card = Scenes.FindAllComponents<GameCard>()[0].Object;
        player.Program.Touch.Press(ScriptedInput.GetScreenPosition(card));
        player.RunFrames();
        Assert.Equal(before + 1, Heard());
        player.Program.Touch.Release(ScriptedInput.GetScreenPosition(card));
        player.RunFrames();
        Assert.Equal(before + 2, Heard());
    }
}
