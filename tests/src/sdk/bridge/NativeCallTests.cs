/*
 * Checks the layer between the program and the native side in both directions. Outgoing calls are
 * tested for their arguments, their log lines and the SDK they are routed to, which depends on the
 * platform type and on IsIgnoreSDK. Incoming messages are queued by NativeMessages and call
 * methods of KVNSDKManager by name in a later frame.
 */
namespace Tests.Sdk.Bridge;

public sealed class NativeCallTests : BridgeGame
{
    sealed class Variant : ISDK
    {
        public override string GetPackageName() => "variant";
    }

    /// <summary>
    /// Returns the newest log line without its coloured prefix; 8 is the length of
    /// "&lt;/color&gt;". At least one line must have been logged.
    /// </summary>
    static string Last(LogLines log) => log.All[^1][(log.All[^1].IndexOf("</color>", StringComparison.Ordinal) + 8)..];

    [Fact]
    public void Calls_pass_their_arguments_and_log_them_without_secrets()
    {
        using var log = new LogLines();
        var ads = new AdsAndroid();
        sdk["getAdsStatusStatic"] = 3;
        Assert.Equal(3, ads.GetAdsStatusStatic(1, 2));
        Assert.Equal("调用安卓getAdsStatusStatic:: scene[1]id[2] 返回值为：[3]", Last(log));
        ads.ShowVideoStatic(1);
        Assert.Equal("调用安卓showVideoStatic:  flag[1]", Last(log));
        // A call without a scripted answer gives the default of its type, here false, and this is
        // logged like a real answer.
        Assert.False(ads.IsShowVideoStatic());
        Assert.Equal("调用安卓isShowVideoStatic::  返回值为：[False]", Last(log));

        new AppUserAndroid().ServerNoUiLoginAppStatic("2", "open", "secret");
        sdk["serverLoginGetUserInfoStatic"] = """{"token":"secret","userId":"7"}""";
        // The caller gets the token and so does the SDK, while the log keeps the harmless user ID
        // but not the secret.
        Assert.Contains("secret", new AppUserAndroid().ServerLoginGetUserInfoStatic());
        Assert.Contains("\"7\"", Last(log));
        Assert.Equal("serverNoUiLoginAppStatic(2, open, secret)", sdk.Calls[^2]);
        Assert.DoesNotContain(log.All, line => line.Contains("secret"));
    }

    [Fact]
    public void Calls_go_to_the_phones_SDK_to_the_mini_game_platform_or_nowhere()
    {
        var info = AppInfoManager.Instance!;
        sdk["getPackageName"] = "phone";
        // The variant is set from the start, but is not asked until the platform type changes.
        KVNSDKManager.Instance.OtherPlatformSdk = new Variant();
        Assert.Equal("phone", info.GetPackageName());
        AppSetting.EPlatformType = EReleasePlatform.RPWebGL_DY;
        // Variant does not override IsWifi, so false comes from the base class ISDK.
        Assert.Equal(("variant", false), (info.GetPackageName(), info.IsWifi()));
        AppSetting.IsIgnoreSDK = true;
        Assert.Null(info.GetPackageName());
        // Only the first query went to the phone's SDK; the later ones were answered elsewhere or
        // not at all.
        Assert.Equal(["getPackageName()"], sdk.Calls);
    }

    [Fact]
    public void One_native_class_handles_all_calls_unless_disabled()
    {
        Assert.Equal("com.common.game.GameActHelper", AndroidClass.ShareHelper.Name);
        Assert.Same(AndroidClass.AdsManager, AndroidClass.UserAppHelper);
        KVNSDKManager.useCommonGameActHelper = false;
        // The name is looked up anew after the switch, so a change of the flag takes effect on
        // later uses.
        Assert.Equal("com.quillon.game.helper.ShareHelper", AndroidClass.ShareHelper.Name);
    }

    [Fact]
    public void Messages_call_a_marked_method_by_its_exact_name_in_a_later_frame()
    {
        var codes = new List<string>();
        KVNSDKManager.Instance.BackPressed += codes.Add;
        NativeMessages.SendMessage("onBackPressedCallback", """{"code":7}""");
        // An array is not a JSON object, so this message raises no event. The number 7 and the
        // text "home" both arrive as text.
        NativeMessages.SendMessage("onBackPressedCallback", "[]");
        NativeMessages.SendMessage("onBackPressedCallback", """{"code":"home"}""");
        Assert.Empty(codes);
        game.Step();
        Assert.Equal(["7", "home"], codes);

        using var log = new LogLines();
        // The capital "O" prevents a match, and Shutdown may not be called from outside. Each
        // attempt logs one line and changes nothing.
        Receive("OnBackPressedCallback", """{"code":"1"}""");
        Receive("Shutdown");
        Assert.Equal(2, log.Count);
        Assert.Equal(2, codes.Count);
        Assert.True(KVNSDKManager.Instance.IsInstance);
    }
}
