using Tests.Framework.Windows;

namespace Tests.Framework.Ui.Audio;

/// <summary>The small game with sounds of known length, and a list of what their players tell.</summary>
public abstract class SoundStage : IDisposable
{
    private protected const string Short = "Sound/OneSecond.wav", Long = "Sound/FiveSeconds.wav", Missing = "Sound/Nowhere.wav";

    private protected readonly WindowGame stage = new();
    private protected readonly List<string> told = [];

    protected SoundStage()
    {
        MsgDispatcher.AddEventListener(GlobalEventType.AudioPlayStart, args => told.Add($"start {args![0]}"));
        MsgDispatcher.AddEventListener(GlobalEventType.AudioPlayEnd, args => told.Add($"end {args![0]}"));
    }

    public void Dispose() => stage.Dispose();

    private protected static AudioManager Manager => AudioManager.Instance;
    private protected static UIAudioManager Sounds => UIAudioManager.Instance;

    /// <summary>Takes the place of the game's table.</summary>
    private protected void DefineSounds(params AudioData[] rows)
    {
        // Awaited tasks come back to the thread of the last frame; the test runner has just put its own in place.
        stage.Game.Step();
        Manager.ClearNode();
        Manager.InitAudioManager([.. rows]);
    }

    private protected static AudioData Row(
        int id, AudioActionType type, string clip, VoiceType voice = VoiceType.Sound, float volume = 1, int end = 0, int start = 0) =>
        new() { id = id, Ptype = (int)type, Atype = (int)AudioMode.A2D, ResPath = clip, VoiceType = voice, Vol = volume, EndTime = end, StartTime = start };

    private protected int Play(int id) => Sounds.Play(AudioCompositeType.Parallel, [id])![0];

    private protected void Run(float seconds) => stage.Game.Step((int)MathF.Round(seconds * 60));

    /// <summary>What can be heard, by the names of the objects that play it.</summary>
    private protected static SoundSource[] Heard => [.. Scenes.FindAll<SoundSource>().Where(source => source.IsPlaying)];
    private protected static string[] HeardClips => [.. Heard.Select(source => source.Clip!.Name)];
}
