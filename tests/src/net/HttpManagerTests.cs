/*
 * Plays one login and one upload through HttpManager against a local GameServer, stepping a
 * HeadlessGame until each reply has arrived. The test passes no token to the upload, so an
 * accepted upload shows that the manager has kept what the login returned.
 */
using Serving;

namespace Tests.Net;

public sealed class HttpManagerTests : IDisposable
{
    readonly GameServer server = new();
    readonly HeadlessGame game = new(new() { BeforeFirstScene = APPInfo.InitializeApp });

    public HttpManagerTests() => HttpManager.Instance.Init(server.Address);

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
    }

    [Fact]
    public void A_login_is_known_in_all_later_requests()
    {
        ResponseLoginInfo.Data? login = null;
        Dictionary<string, int>? versions = null;
        MsgDispatcher.AddEventListener(GlobalEventType.ReceiveLogin, args => login = (ResponseLoginInfo.Data)args![0]!);
        HttpManager.Instance.LoginTransmitter!.Login(new() { userId = "anna" });
        Assert.True(game.StepUntil(() => login != null));
        Assert.True(login!.isNewPlayer);

        // The action is registered before the request is sent, so that the reply finds it.
        HttpNetAcion.SetResponseActcion((int)HttpProtocolType.UpLoadPlayerData, text => versions = PlainJson.Read<ResponseVersionTable>(text)!.data!.version);
        HttpManager.Instance.Send((int)HttpProtocolType.UpLoadPlayerData, new RequestSendGameData { Datas = { ["Purse"] = """{"gold":5}""" } });
        Assert.True(game.StepUntil(() => versions != null));
        // The reply maps the uploaded key to its version.
        Assert.Equal(0, versions!["Purse"]);
    }
}
