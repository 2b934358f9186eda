/*
 * Checks how AppInfoManager turns the answers of a scripted SDK into channel, country and channel
 * information. The base class provides the game and the script, and it clears the recorded calls
 * before each test, so that counts begin at zero.
 */
namespace Tests.Sdk.Bridge;

public sealed class AppInfoTests : BridgeGame
{
    static AppInfoManager Info => AppInfoManager.Instance!;

    /// <summary>
    /// The number is read with its sign, so "google-2" gives -2, while the underscore in "huawei_3"
    /// leads to 0. "oppovivo3" names two stores and counts as oppo, and an unknown store gives 0
    /// for both values.
    /// </summary>
    [Theory]
    [InlineData("vivo12", 2, 12)]
    [InlineData("toutiao 5", 6, 5)]
    [InlineData("google-2", 5, -2)]
    [InlineData("huawei_3", 4, 0)]
    [InlineData("oppovivo3", 1, 0)]
    [InlineData("samsung7", 0, 0)]
    [InlineData("", 0, 0)]
    public void The_channel_name_contains_the_store_and_a_number(string name, int kind, int number)
    {
        sdk["getAppChannel"] = name;
        Assert.Equal((kind, number), Info.GetAppChannel_Override());
    }

    [Fact]
    public void The_country_arrives_later_or_is_taken_from_the_device()
    {
        var countries = new List<string>();
        sdk["getOsCountryCode"] = "CN";
        Info.GetOnlineOsCountryCode_Override(countries.Add);
        Receive("OnlineIsoCountryCodeCallback", """{"result":"US"}""");
        // An answer without a result falls back to the country of the device, "CN".
        Receive("OnlineIsoCountryCodeCallback", "{}");
        Assert.Equal(["US", "CN"], countries);
    }

    [Fact]
    public void Channel_information_is_requested_until_it_is_available()
    {
        Assert.Equal("", Info.GetChannelInfoStatic_Override().chnlAb);
        sdk["getChannelInfoStatic"] = """{"chnlAb":"b","chnlCountry":86}""";
        var read = Info.GetChannelInfoStatic_Override();
        Assert.Equal(("b", "86", ""), (read.chnlAb, read.chnlCountry, read.chnlFlag));
        Assert.Same(read, Info.GetChannelInfoStatic_Override());
        // The first call found nothing and the second got the data. The third returned the kept
        // object without asking the SDK, so two calls remain.
        Assert.Equal(2, sdk.Calls.Count);
    }
}
