using Serving;
using Tests.Framework.Core;
using Tests.Framework.Windows;

namespace Tests.Framework.Resources;

/// <summary>The small game out of published content: as it came with the program, then with newer versions from a host.</summary>
public sealed class PublishedGameTests : IDisposable
{
    readonly PublishedGame published = new();

    public void Dispose() => published.Dispose();

    HeadlessGame Game => published.Game;

    [Fact]
    public void A_game_starts_and_shows_all_kinds_of_content()
    {
        using var log = new LogLines();
        var window = GameFrameEntry.GetModule<UIModule>().Show<PlainUI>();
        Assert.True(Game.StepUntil(() => window.IsReady));
        var host = new SceneObject("picture");
        var image = host.Add<Image>();
        image.SetSprite("lid", "Things");
        Assert.True(Game.StepUntil(() => image.Sprite?.Name == "lid"));
        var effect = GameFrameEntry.GetModule<EffectModule>().Show(3, host);
        Assert.True(Game.StepUntil(() => GameFrameEntry.GetModule<EffectModule>().Get(effect)?.instance != null));
        SoundClip? clip = null;
        Take(AudioResLoader.LoadAudioClip("Sound/OneSecond.wav"));
        Assert.True(Game.StepUntil(() => clip != null));
        Assert.Equal("Chest", GameFrameEntry.GetModule<LangModule>().Get("Chest.Name"));
        window.CloseSelf();
        Game.Step(30);
        Assert.Empty(log);

        async void Take(Task<SoundClip?> loading) => clip = await loading;
    }

    static string Version => PublishedGame.Module.Package.GetPackageVersion();

    [Fact]
    public void A_changed_file_comes_in_pieces_and_is_played_at_once()
    {
        var file = published.PublishNewer(2, "hello");
        published.Server.Misbehave(file, Fault.BreakOff, times: 5);
        var bytes = new List<long>();
        var patch = new PatchManager(PatchProcess.V2) { OnDownloadProgressCallback = (_, _, _, now) => bytes.Add(now) };
        Run(patch);
        Assert.Equal(("2", "hello"), (Version, PublishedGame.News));
        Assert.Equal(bytes.Order(), bytes);
        Assert.Equal(6, published.Server.Requests.Count(request => request.EndsWith(file)));

        published.Server.Misbehave("/", Fault.HttpError);
        published.Restart();
        Assert.Equal("hello", PublishedGame.News);
    }

    [Fact]
    public void A_download_in_the_background_is_played_from_the_next_start_on()
    {
        published.PublishNewer(2, "later");
        Run(new(PatchProcess.V1));
        Assert.Equal("1", Version);
        Assert.True(Game.StepUntil(() => !global::Engine.WebRequest.IsAnyRunning));
        Game.Step(5);
        published.Restart();
        Run(new(PatchProcess.V1));
        Assert.Equal("later", PublishedGame.News);
    }

    [Fact]
    public void Broken_downloads_leave_the_game_as_it_was()
    {
        var file = published.PublishNewer(2, "at last");
        for (var i = 0; i < 5; i++)
            foreach (var fault in (Fault[])[Fault.Damage, Fault.HttpError, Fault.Nonsense, Fault.BreakOff])
            {
                published.Server.Recover();
                published.Server.Misbehave(file, fault);
                Run(new(PatchProcess.V2));
                Assert.Equal(("1", null), (Version, PublishedGame.News));
            }
        published.Restart();
        Assert.Equal("1", Version);
        published.Server.Recover();
        Run(new(PatchProcess.V2));
        Assert.Equal("at last", PublishedGame.News);
    }

    [Fact]
    public void Content_with_a_tag_comes_when_it_is_wanted()
    {
        var file = published.PublishNewer(2, "more", ("extra", "data/config"));
        Run(new(PatchProcess.V2));
        File.Delete(published.Downloaded(file));
        published.Restart();
        Assert.Equal(("2", null), (Version, PublishedGame.News));

        bool? isGood = null;
        var asked = 0;
        var patch = new TagPatchManager { OnDownloadOverCallback = good => isGood = good };
        patch.StartPatch(["extra"], () => asked++);
        Assert.True(Game.StepUntil(() => isGood != null));
        Assert.Equal((true, "more"), (isGood, PublishedGame.News));
        patch.StartPatch(["extra"], () => asked++);
        Assert.Equal(1, asked);
    }

    void Run(PatchManager patch)
    {
        var isOver = false;
        patch.StartPatch(() => isOver = true);
        Assert.True(Game.StepUntil(() => isOver));
    }
}
