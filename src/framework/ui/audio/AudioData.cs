namespace GameFramework;

/// <summary>A sound of the table "AudioConfig".</summary>
[Table("AudioConfig")]
public class AudioData : BaseConfig
{
    public int id;
    public VoiceType VoiceType = VoiceType.Sound;
    /// <summary>An <see cref="AudioMode"/>.</summary>
    public int Atype;
    /// <summary>An <see cref="AudioActionType"/>.</summary>
    public int Ptype;
    /// <summary>Seconds; an end of 0 is that of the clip.</summary>
    public int StartTime, EndTime;
    public float Vol;
    /// <summary>Such as "Sound/Coin.wav".</summary>
    public string ResPath = "";

    public override object UniqueID => id;

    [Names<SoundClip>] string? Clip => IsOnceAudio ? null : ResPath;
    /// <summary>No volume in the table means the full one.</summary>
    internal float Volume => Vol > 0 ? Vol : 1;
    /// <summary>Loose files that the SDK plays by itself.</summary>
    internal bool IsOnceAudio => ResPath.Contains("audio/once", StringComparison.OrdinalIgnoreCase);
}
