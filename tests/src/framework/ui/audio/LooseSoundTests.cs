/*
 * Checks sounds that are played as separate files through `NativeClass.SDK` instead of from a
 * bundle. The first tests use a scripted SDK, which records each call as text, so they can compare
 * the exact arguments and their order. The last test switches to the desktop SDK and listens to a
 * real file.
 */
using Tests.Sdk.Bridge;

namespace Tests.Framework.Ui.Audio;

/// <summary>Tests short sounds in separate files, which the SDK plays.</summary>
public sealed class LooseSoundTests : SoundStage
{
    const string Ping = "Audio/Once/Ping.wav", Path = "Android/small_game/audio/once/Ping.wav";

    /// <summary>
    /// The scripted answer 17 serves as the handle of the playing effect; it must come back in
    /// stopEffect.
    /// </summary>
    readonly ScriptedSDK sdk = new() { ["playEffect"] = 17 };

    public LooseSoundTests()
    {
        // The SDK must be in place before the sounds are defined, because defining them already
        // sends the preload call.
        NativeClass.SDK = sdk;
        DefineSounds(Row(1, AudioActionType.Once, Ping, volume: 0.5f), Row(2, AudioActionType.Once, "Audio/Once/Pong.wav"),
            Row(3, AudioActionType.Once, Short));
    }

    [Fact]
    public void Separate_sound_files_are_preloaded_and_end_after_their_duration()
    {
        Assert.Contains($"preloadEffect({Path},Android/small_game/audio/once/Pong.wav,)", sdk.Calls);
        var guid = Play(1);
        Assert.Equal($"playEffect({Path}, False, 1, 0, 0.5)", sdk.Calls[^1]);
        Run(0.4f);
        Assert.Empty(events);
        Manager.SetMusicGameVolume(VoiceType.Sound, 0.5f);
        // The row's volume 0.5 times the setting 0.5 gives 0.25.
        Assert.Equal("setEffectsVolume(0.25)", sdk.Calls[^1]);
        Run(0.2f);
        Assert.Equal([$"end {guid}"], events);
        Assert.Equal("stopEffect(17)", sdk.Calls[^1]);
    }

    [Fact]
    public void Separate_sound_files_without_a_duration_end_immediately_with_a_warning()
    {
        using var log = new LogLines();
        CLog.SetIsShowLog(true);
        Play(2);
        Run(0.05f);
        Assert.Single(events);
        Assert.Contains(log, line => line.EndsWith("OnceAudioName not exist name==Audio/Once/Pong.wav"));
        DefineSounds(Row(1, AudioActionType.Once, Short));
        // A table without separate files preloads an empty list, and the data of the previous
        // table is gone.
        Assert.Equal("preloadEffect()", sdk.Calls[^1]);
        Assert.Equal(("", 0f), (Manager.GetAndroidAudioID(1), Manager.GetOnceAudioDuration(Ping)));
    }

    [Fact]
    public void The_desktop_SDK_plays_separate_sound_files()
    {
        NativeClass.SDK = new DesktopSDK();
        var file = System.IO.Path.Combine(App.ContentFolder, Path);
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(file)!);
        // 24000 samples at 48000 Hz last half a second, so the sound is heard after 0.1 s and has
        // ended after 0.6 s.
        File.WriteAllBytes(file, SoundFormat.EncodeAsWav(new short[24000], 48000, 1));
        DefineSounds(Row(1, AudioActionType.Once, Ping));
        // Deleting the file before playing proves that the sound was read when the table was
        // defined.
        File.Delete(file);
        Play(1);
        Run(0.1f);
        Assert.Equal(["Ping"], HeardClips);
        Manager.SetMusicGameVolume(VoiceType.Sound, 0.5f);
        Assert.Equal(0.5f, Heard.Single().Volume);
        Run(0.5f);
        Assert.Empty(Scenes.FindAllComponents<SoundSource>());
        Assert.Single(events);
    }
}
