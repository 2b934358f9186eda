namespace KVNSDK;

/// <summary>What the SDK tells of the channel that the program came through.</summary>
[KnownOutside]
public sealed class ChannelInfo
{
    public string chnlAzb = "", chnlAb = "", chnlFlag = "", chnlCountry = "";
}
