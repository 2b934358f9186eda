namespace GameFramework;

/// <summary>The table of the lengths of short sounds.</summary>
public class OnceAudioData
{
    public class AudioList
    {
        public List<AudioInfo> AudioInfos = [];
    }

    public class AudioInfo
    {
        public string Name = "";
        /// <summary>Seconds, with a point.</summary>
        public string Length = "";
    }
}
