using Tests.Framework.Windows;

namespace Tests.Framework.Ui.Audio;

/// <summary>Base class of tests for sounds. Runs the small game with sounds of known length, and records when they start and end.</summary>
public abstract class SoundStage : IDisposable
{
    private protected const string Short = "Sound/OneSecond.wav", Long = "Sound/FiveSeconds.wav", Missing = "Sound/Nowhere.wav";

    private protected readonly WindowGame stage = new();
    private protected readonly List<string> events = [];

    protected SoundStage()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.AudioPlayStart, args => events.Add($"start {args![0]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.AudioPlayEnd, args => events.Add($"end {args![0]}"));
    }

    public void Dispose() => stage.Dispose();

    private protected static AudioManager Manager => AudioManager.Instance;
    private protected static UIAudioManager Sounds => UIAudioManager.Instance;

    /// <summary>Replaces the sound table of the game.</summary>
    private protected void DefineSounds(params AudioData[] rows)
    {
        // Run a frame first: awaited tasks must continue on the game's thread, but the test runner has just set its own synchronisation context.
        stage.Game.Step();
        Manager.ClearNode();
        Manager.InitAudioManager([.. rows]);
    }

    private protected static AudioData Row(
        int id, AudioActionType type, string clip, VoiceType voice = VoiceType.Sound, float volume = 1, int end = 0, int start = 0) =>
        new() { id = id, Ptype = (int)type, Atype = (int)AudioMode.A2D, ResPath = clip, VoiceType = voice, Vol = volume, EndTime = end, StartTime = start };

    private protected int Play(int id) => Sounds.Play(AudioCompositeType.Parallel, [id])![0];

    private protected void Run(float seconds) => stage.Game.Step((int)MathF.Round(seconds * 60));

    /// <summary>The sources that are playing.</summary>
    private protected static SoundSource[] Heard => [.. Scenes.FindAllComponents<SoundSource>().Where(source => source.IsPlaying)];
    private protected static string[] HeardClips => [.. Heard.Select(source => source.Clip!.Name)];
}
