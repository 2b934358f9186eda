namespace Tests.Sdk.Bridge;

public sealed class NativeCallTests : BridgeGame
{
    sealed class Variant : ISDK
    {
        public override string GetPackageName() => "variant";
    }

    static string Last(LogLines log) => log.All[^1][(log.All[^1].IndexOf("</color>", StringComparison.Ordinal) + 8)..];

    [Fact]
    public void A_call_passes_its_arguments_and_tells_the_log_but_no_secret()
    {
        using var log = new LogLines();
        var ads = new AdsAndroid();
        sdk["getAdsStatusStatic"] = 3;
        Assert.Equal(3, ads.GetAdsStatusStatic(1, 2));
        Assert.Equal("调用安卓getAdsStatusStatic:: scene[1]id[2] 返回值为：[3]", Last(log));
        ads.ShowVideoStatic(1);
        Assert.Equal("调用安卓showVideoStatic:  flag[1]", Last(log));
        Assert.False(ads.IsShowVideoStatic());
        Assert.Equal("调用安卓isShowVideoStatic::  返回值为：[False]", Last(log));

        new AppUserAndroid().ServerNoUiLoginAppStatic("2", "open", "secret");
        sdk["serverLoginGetUserInfoStatic"] = """{"token":"secret","userId":"7"}""";
        Assert.Contains("secret", new AppUserAndroid().ServerLoginGetUserInfoStatic());
        Assert.Contains("\"7\"", Last(log));
        Assert.Equal("serverNoUiLoginAppStatic(2, open, secret)", sdk.Calls[^2]);
        Assert.DoesNotContain(log.All, line => line.Contains("secret"));
    }

    [Fact]
    public void Managers_ask_the_phone_the_mini_game_platform_or_nobody()
    {
        var info = AppInfoManager.Instance!;
        sdk["getPackageName"] = "phone";
        KVNSDKManager.Instance.OtherPlatformSdk = new Variant();
        Assert.Equal("phone", info.GetPackageName());
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        Assert.Equal(("variant", false), (info.GetPackageName(), info.IsWifi()));
        AppSetting.IsIgnoreSDK = true;
        Assert.Null(info.GetPackageName());
        Assert.Equal(["getPackageName()"], sdk.Calls);
    }

    [Fact]
    public void All_handles_are_one_class_unless_the_build_says_otherwise()
    {
        Assert.Equal("com.common.game.GameActHelper", AndroidClass.ShareHelper.Name);
        Assert.Same(AndroidClass.AdsManager, AndroidClass.UserAppHelper);
        KVNSDKManager.useCommonGameActHelper = false;
        Assert.Equal("com.quillon.game.helper.ShareHelper", AndroidClass.ShareHelper.Name);
    }

    [Fact]
    public void Results_come_in_a_later_frame_by_the_exact_name_of_a_marked_method()
    {
        var codes = new List<string>();
        KVNSDKManager.Instance.BackPressed += codes.Add;
        NativeMessages.Send("onBackPressedCallback", """{"code":7}""");
        NativeMessages.Send("onBackPressedCallback", "[]");
        NativeMessages.Send("onBackPressedCallback", """{"code":"home"}""");
        Assert.Empty(codes);
        game.Step();
        Assert.Equal(["7", "home"], codes);

        using var log = new LogLines();
        Receive("OnBackPressedCallback", """{"code":"1"}""");
        Receive("Shutdown");
        Assert.Equal(2, log.Count);
        Assert.Equal(2, codes.Count);
        Assert.True(KVNSDKManager.Instance.IsInstance);
    }
}
