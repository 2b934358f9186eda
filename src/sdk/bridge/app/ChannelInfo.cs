namespace KVNSDK;

/// <summary>The SDK's information about the channel through which the program was distributed.</summary>
[KnownOutside]
public sealed class ChannelInfo
{
    public string chnlAzb = "", chnlAb = "", chnlFlag = "", chnlCountry = "";
}
