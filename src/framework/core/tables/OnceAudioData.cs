namespace GameFramework;

/// <summary>The classes of the table that contains the durations of short sounds.</summary>
public class OnceAudioData
{
    public class AudioList
    {
        public List<AudioInfo> AudioInfos = [];
    }

    public class AudioInfo
    {
        public string Name = "";
        /// <summary>The sound's duration in seconds, with a decimal point.</summary>
        public string Length = "";
    }
}
