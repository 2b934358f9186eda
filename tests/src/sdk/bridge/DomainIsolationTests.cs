/*
 * Checks that DomainIsolationMgr uses its domain table only once a mini-game platform is selected.
 * The single test passes through three states that share static data: a normal platform, a
 * mini-game platform without a table, and one with Domain.json in an opened package.
 */
using Tests.Packages;

namespace Tests.Sdk.Bridge;

public sealed class DomainIsolationTests : BridgeGame
{
    [Fact]
    public void Builds_for_mini_game_platforms_use_their_own_table_of_domains()
    {
        using var log = new LogLines();
        DomainIsolationMgr.LoadDomainCongfig();
        Assert.Null(DomainIsolationMgr.GetPubliish());
        Assert.Empty(log);

        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        DomainIsolationMgr.LoadDomainCongfig();
        Assert.Equal(("", null), (DomainIsolationMgr.GetGameDonmain("g", "b"), DomainIsolationMgr.GetPubliish()));
        Assert.Equal(3, log.Count);

        // The biz "b" sits in a second entry with the same game_key, so a lookup has to search
        // beyond the first match for "g".
        var table = new PackageWriter().Add("Domain.json", """
            {"publish":{"domain":"private"},"sdk":{"Event":{"domain":"events"}},"game":[
            {"game_key":"g","domains":[{"biz":"default","domain":"first","port":80}]},{"game_key":"g","domains":[{"biz":"b","domain":"second"}]}]}
            """).Open();
        DomainIsolationMgr.LoadDomainCongfig();
        // Unloading before the lookups proves that the load has copied what it needs from the
        // package.
        table.Unload();
        Assert.Equal(["first", "second", ""], new[] { "", "b", "c" }.Select(biz => DomainIsolationMgr.GetGameDonmain("g", biz)));
        Assert.Equal(["events", ""], DomainIsolationMgr.GetSDKDomain([XYXSDKBiz.Event, XYXSDKBiz.rn])!);
        Assert.Equal("private", DomainIsolationMgr.GetPubliish());
        Assert.Equal("second", SDKToolManager.Instance!.GetGameBizDomainStatic_Override("g", DType.RD, "b"));
    }
}
