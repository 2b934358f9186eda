/*
 * Checks how AppUserManager turns native login messages and server error codes into calls of the
 * game's login procedure. Procedure stands in for the game and writes each callback as a short
 * line, so the tests compare both the content and the order. Further tests cover the deletion of
 * local data, quitting, and the text of shares.
 */
namespace Tests.Sdk.Bridge;

public sealed class LoginTests : BridgeGame
{
    sealed class Procedure : ILoginProcedure
    {
        public List<string> Calls { get; } = [];

        public override void LoginInvalid() => Calls.Add("invalid");
        public override void LoginInvalid(int code) => Calls.Add("invalid " + code);
        public override void SdkLinginOutCallBack() => Calls.Add("out");
        public override void Init(string first, string second) { }
        public override void loginCallback(int code, string userInfo) => Calls.Add($"{code} {userInfo}");
        /// <summary>
        /// A dash marks a missing user or a missing account type, which keeps them apart from an
        /// empty text.
        /// </summary>
        public override void loginCallback3p0(int type, LoginUserData? user) => Calls.Add($"{type} {user?.type ?? "-"} {user?.userId ?? "-"}");
    }

    readonly Procedure procedure = new();
    static AppUserManager User => AppUserManager.Instance!;

    /// <summary>
    /// The base constructor has run by now, so the manager's instance already exists when the
    /// procedure is assigned.
    /// </summary>
    public LoginTests() => User.LoginProcedure = procedure;

    [Fact]
    public void Login_results_reach_the_callback_once_and_the_procedure_always()
    {
        using var log = new LogLines();
        var answers = new List<string>();
        User.LoginComStatic_Override(1, (code, info) => answers.Add($"{code} {info}"));
        Receive("loginCallback", """{"code":"1","userInfo":"{userId=7, token=secret}"}""");
        // An unreadable message becomes code 0 with empty user data. It reaches the procedure, but
        // not the callback, which the first result has used up.
        Receive("loginCallback", "broken");
        Assert.Equal(["1 {userId=7, token=secret}"], answers);
        Assert.Equal(["1 {userId=7, token=secret}", "0 "], procedure.Calls);
        // The token is passed on to the game in full but must not appear in the log.
        Assert.DoesNotContain(log.All, line => line.Contains("secret"));
    }

    /// <summary>
    /// Expected lines hold the message type, the account type and the user ID. The first list gives
    /// type 0 and the device's ID instead of 7; subType 2 gives type 1 with ID 7. With subType 4 or
    /// an empty list the type is missing, but the ID remains.
    /// </summary>
    [Theory]
    [InlineData("""[{"type":5,"subType":0},{"type":2,"subType":1}]""", "1 0 device")]
    [InlineData("""[{"type":2,"subType":2}]""", "1 1 7")]
    [InlineData("""[{"type":2,"subType":4}]""", "1 - 7")]
    [InlineData("[]", "1 - 7")]
    public void A_server_login_returns_the_account_type_and_the_user_ID(string accounts, string expected)
    {
        sdk["serverLoginGetUserInfoStatic"] = $$$"""{"accountInfo":{{{accounts}}},"token":"t","userId":"7","userInfo":{"deviceId":"device"}}""";
        Receive("serverLoginResultCallBack", """{"type":1}""");
        // Type 2 is passed on without a user, hence "2 - -".
        Receive("serverLoginResultCallBack", """{"type":2}""");
        sdk["serverLoginGetUserInfoStatic"] = "{}";
        // Empty user information produces no call at all, so the list below has two entries for
        // three messages.
        Receive("serverLoginResultCallBack", """{"type":1}""");
        Assert.Equal([expected, "2 - -"], procedure.Calls);
    }

    [Fact]
    public void A_rejected_token_ends_the_use_of_the_game_servers()
    {
        ILoginProcedure.accountType = AccountType.Tourist;
        // Codes 1005 and 1004 leave the server in use and call nothing; the second also comes
        // without the other arguments. Only 1006 ends the use, and it calls both overloads of
        // LoginInvalid.
        MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, 1005, "", 1);
        MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, 1004);
        Assert.True(User.IsUseServer);
        MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, 1006, "", 1);
        Assert.False(User.IsUseServer);
        Assert.Equal(["invalid", "invalid 1006"], procedure.Calls);
    }

    [Fact]
    public void A_rejected_token_is_reported_once_in_the_next_game()
    {
        // Clearing the listeners imitates a new game in the same process. Initialising twice must
        // still register one listener, as a second would report each rejection again and give four
        // entries.
        MsgDispatcher.ClearEvent();
        KVNSDKManager.InitSDK();
        KVNSDKManager.InitSDK();
        MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, 1019, "", 1);
        Assert.Equal(["invalid", "invalid 1019"], procedure.Calls);
    }

    [Fact]
    public void Closing_the_account_deletes_its_local_files()
    {
        var file = GamePath.Instance.UserDataPath + "file";
        File.WriteAllText(file, "");
        Receive("serverLoginUserOverCallBack");
        Assert.Equal(["out"], procedure.Calls);
        // Closing the account deletes the file but leaves the program running; the separate exit
        // message quits it.
        Assert.False(File.Exists(file) || App.IsQuitting);
        Receive("serverLoginStateExitCallBack");
        Assert.True(App.IsQuitting);
    }

    [Fact]
    public void Shares_contain_the_online_text_and_the_link_of_the_SDK()
    {
        sdk["getShareUrl"] = "L";
        // Without an online text the given title is used: "T" and the link "L" make "TL". Once the
        // SDK supplies "E", it replaces the title. The second argument does not appear in either
        // share.
        User.ShowShare("T", "unused");
        sdk["getOnlineConfigParams"] = "E";
        User.ShowShare("T", "unused");
        User.FirebaseDynamicLinks("a", "b", "c");
        Assert.Equal(["shareText(TL, TL, L)", "shareText(EL, EL, L)", """gameShareDynamicLinks({"title":"a","content":"b","urlparam":"c"})"""],
            sdk.Calls.Where(call => call.StartsWith("share") || call.StartsWith("gameShare")));
    }
}
