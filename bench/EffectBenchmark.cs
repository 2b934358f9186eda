/*
 * Runs the gallery without a window and compares its frames before and after many effects and
 * sounds have been started. The idle frame time is taken first, then rounds of starting effects
 * and sounds, then the busy frame time and the garbage. The difference between busy and idle is
 * printed as their cost. A frame includes building the draw lists, as nothing is drawn here.
 */
using System.Diagnostics;
using Gallery;

namespace Bench;

/// <summary>
/// Measures many effects and sounds at the same time: the time to start one of them when it is already loaded, and their time and garbage per
/// frame.
/// </summary>
static class EffectBenchmark
{
    const int Effects = 30, Sounds = 20, Frames = 120, Rounds = 20;
    const int Flames = 13, Click = 2001, Music = 1001;

    static readonly RenderQueue renderQueue = new();

    public static int Run() => GalleryRun.RunBenchmark(static game =>
    {
        CLog.SetIsShowLog(false);
        game.Step(Frames);
        return MeasureEffectsAndSounds(game);
    });

    static IEnumerable<string> MeasureEffectsAndSounds(HeadlessGame game)
    {
        var module = GameFrameEntry.GetModule<EffectModule>();
        var place = GameFrameEntry.GetModule<UIModule>().UIRoot.Object;
        var idle = MeasureFrameTime(game);
        var (effect, sound) = (0.0, 0.0);
        for (var round = 0; round < Rounds; round++)
        {
            module.CloseAll();
            // Each round overwrites both results, so the last one is printed, when loading and
            // compiling have long happened.
            effect = MeasureSingleRun(() => { for (var i = 0; i < Effects; i++) module.Show(Flames, place); }) / Effects;
            sound = MeasureSingleRun(() => { for (var i = 0; i < Sounds; i++) UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [Click]); }) / Sounds;
            game.Step(Frames);
        }
        // The last round's effects aren't closed, so that the busy frames include them along with
        // these sounds.
        for (var i = 0; i < Sounds; i++) UIAudioManager.Instance.Play(AudioCompositeType.Parallel, [Music]);
        UIAudioManager.Instance.PlayShort(Click);
        game.Step(Frames * 3);
        var busy = MeasureFrameTime(game);
        var bytes = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < Frames; i++)
        {
            UIAudioManager.Instance.PlayShort(Click);
            RunFrame(game);
        }
        // The integer division rounds down: fewer than 120 bytes over all frames print as 0.
        bytes = (GC.GetAllocatedBytesForCurrentThread() - bytes) / Frames;
        yield return $"effects   {effect:F3} ms to show one, {sound:F3} ms to play a sound (target: below 0.1)";
        yield return $"effects   {busy - idle:F3} ms per frame for {Effects} effects and {Sounds} sounds (target: below 1), "
            + $"{bytes} bytes of garbage (target: 0)";
    }

    /// <summary>
    /// Takes the median, which single slow frames hardly change: number 60 of the 120 sorted times,
    /// counted from 0.
    /// </summary>
    static double MeasureFrameTime(HeadlessGame game) =>
        Enumerable.Range(0, Frames).Select(_ => MeasureSingleRun(() => RunFrame(game))).Order().ElementAt(Frames / 2);

    static void RunFrame(HeadlessGame game)
    {
        game.Step();
        renderQueue.BuildDrawLists();
    }

    static double MeasureSingleRun(Action run)
    {
        var watch = Stopwatch.StartNew();
        run();
        return watch.Elapsed.TotalMilliseconds;
    }
}
