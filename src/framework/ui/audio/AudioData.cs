namespace GameFramework;

/// <summary>A row of the table "AudioConfig", which describes a sound.</summary>
[Table("AudioConfig")]
public class AudioData : BaseConfig
{
    public int id;
    public VoiceType VoiceType = VoiceType.Sound;
    /// <summary>The <see cref="AudioMode"/> of the sound, as a number.</summary>
    public int Atype;
    /// <summary>The <see cref="AudioActionType"/> of the sound, as a number.</summary>
    public int Ptype;
    /// <summary>Start and end of the played part of the clip, in seconds. An end of 0 means the end of the clip.</summary>
    public int StartTime, EndTime;
    public float Vol;
    /// <summary>Path of the sound, such as "Sound/Coin.wav".</summary>
    public string ResPath = "";

    public override object UniqueID => id;

    [Names<SoundClip>] string? Clip => IsOnceAudio ? null : ResPath;
    /// <summary>Volume of the sound. If the table contains none, this is the full volume, 1.</summary>
    internal float Volume => Vol > 0 ? Vol : 1;
    /// <summary>Whether the sound is a separate file, which the SDK plays instead of the engine.</summary>
    internal bool IsOnceAudio => ResPath.Contains("audio/once", StringComparison.OrdinalIgnoreCase);
}
