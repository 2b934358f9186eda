/*
 * Checks the helpers in Util that read native payloads: JSON, the "{key=value, ...}" text of user
 * data, and the stored last user. Malformed input is expected to give null or empty values instead
 * of an exception.
 */
namespace Tests.Sdk.Bridge;

public sealed class PayloadTests : BridgeGame
{
    [Fact]
    public void JSON_objects_are_parsed_and_anything_else_gives_null()
    {
        var map = Util.DataParse("""{"a":12,"b":1.5,"c":true,"d":null,"e":{"f":[1]}}""")!;
        // Whole numbers become long and fractions double. As text, a null value and a missing key
        // both give an empty string.
        Assert.Equal([12L, 1.5, true, null], map.Values.Take(4));
        Assert.Equal(["12", "1.5", "True", "", ""], new[] { "a", "b", "c", "d", "missing" }.Select(key => Util.GetValueAsText(map, key)));
        Assert.Empty(Util.DataParse("{}")!);
        Assert.All(["[]", "{", "", "7", null], text => Assert.Null(Util.DataParse(text)));
        Assert.Equal(2, Util.DataParses("""[{"a":1},5]""").Count);
        // An element that is not an object stays in the list as null, so the positions of the
        // others are kept.
        Assert.Null(Util.DataParses("""[{"a":1},5]""")[1]);
        Assert.Empty(Util.DataParses("{}"));
    }

    /// <summary>
    /// A pair is split at its first "=", so nickName is "a=b". The first of two equal keys wins,
    /// giving 7 and not 8. Entries without "=" are skipped, and spaces are removed from keys but
    /// kept in values.
    /// </summary>
    [Theory]
    [InlineData("{userId=7, nickName=a=b, userId=8}", "7", "a=b", "")]
    [InlineData("{flag, userId=3}", "3", "", "")]
    [InlineData("{ userName = Bob , city=}", "", "", " Bob ")]
    public void User_data_are_parsed_from_text(string text, string id, string nickName, string userName)
    {
        var user = Util.ResolveUserInfo(text)!;
        Assert.Equal((id, nickName, userName, ""), (user.userId, user.nickName, user.userName, user.city));
    }

    [Fact]
    public void The_last_user_is_stored_without_the_password()
    {
        Assert.Null(Util.ReadLoginUserInfo());
        var user = new LoginUserData { userId = "7", password = "secret" };
        Util.SaveLoginUserInfo(user);
        // The password is blanked in the stored copy only; the caller's object keeps it.
        Assert.Equal(("7", "", "secret"), (Util.ReadLoginUserInfo()!.userId, Util.ReadLoginUserInfo()!.password, user.password));

        var path = GamePath.Instance.UserDataPath + "LoginUserInfo.txt";
        var stored = File.ReadAllBytes(path);
        // A file cut to 8 bytes must read as no user. The full file is then restored, so that the
        // last null can only come from the deletion.
        File.WriteAllBytes(path, stored[..8]);
        Assert.Null(Util.ReadLoginUserInfo());
        File.WriteAllBytes(path, stored);
        Util.DeleteSDKCashInfo();
        Assert.Null(Util.ReadLoginUserInfo());
    }
}
