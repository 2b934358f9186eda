namespace GameFramework;

/// <summary>
/// A protocol of the game servers: its path below their base URL, the action that handles its replies, and the type of data that
/// <see cref="HttpManager"/> requires for its requests, if any.
/// </summary>
sealed record HttpProtocol(HttpProtocolType Id, string Path, Action<string> HandleReply, Type? RequestType = null)
{
    public static readonly HttpProtocol[] All =
    [
        new(HttpProtocolType.Heart, "", HttpNetAcion.HeartNetAction),
        new(HttpProtocolType.ServerTime, "/sys/nowTime", HttpNetAcion.ServerTimeNetAction),
        new(HttpProtocolType.Login, "/auth/login", HttpNetAcion.LoginNetAction),
        new(HttpProtocolType.UpLoadPlayerData, "/data/private/update", HttpNetAcion.UpLoadPlayerDataNetAction, typeof(RequestSendGameData)),
        new(HttpProtocolType.GetAllPlayerData, "/data/private/getall", HttpNetAcion.GetAllPlayerDataNetAction),
        new(HttpProtocolType.GetPlayerData, "/data/private/get", HttpNetAcion.GetPlayerDataNetAction),
        new(HttpProtocolType.DeletePlayerData, "/data/private/delete", HttpNetAcion.DeletePlayerDataNetAction),
        new(HttpProtocolType.GetOtherPlayerData, "/data/visit/get", HttpNetAcion.GetOtherPlayerDataNetAction),
        new(HttpProtocolType.UploadCommonData, "/data/public/update", HttpNetAcion.UploadCommonDataNetAction),
        new(HttpProtocolType.GetCommonData, "/data/public/get", HttpNetAcion.GetCommonDataNetAction),
        new(HttpProtocolType.DeleteCommonData, "/data/public/delete", HttpNetAcion.DeleteCommonDataNetAction),
        new(HttpProtocolType.Version, "/data/private/version", HttpNetAcion.ReceiveGameDataVersion, typeof(RequestList)),
        new(HttpProtocolType.UserIsExists, "/data/private/exists", HttpNetAcion.ReceiveUserIsExists),
        new(HttpProtocolType.CutoverLogin, "/data/bind", HttpNetAcion.ReceiveCutoverLoginData, typeof(CutoverLoginData)),
        new(HttpProtocolType.LoginOut, "/data/unreg", HttpNetAcion.LoginOutNetAction),
        new(HttpProtocolType.UploadUserExt, "/data/user/ext", HttpNetAcion.UploadUserExtNetAction),
        new(HttpProtocolType.LoginForcedBind, "/auth/unsafe/bind", HttpNetAcion.ReceiveForcedBind),
        new(HttpProtocolType.DataUploaded, "/data/user/uploaded", HttpNetAcion.DataUploadedNetAction) { IsOnlyForLogin = true },
        new(HttpProtocolType.GetUserAttachment, "/data/attachment/get", HttpNetAcion.ReceiveUserAttachment) { IsOnlyForLogin = true },
    ];

    /// <summary>Whether only <see cref="LoginTransmitter"/> sends these requests, not <see cref="HttpManager.Send"/>.</summary>
    public bool IsOnlyForLogin { get; private init; }

    /// <summary>Returns the protocol with this ID, or null for the protocols that games add themselves.</summary>
    public static HttpProtocol? Find(int id) => Array.Find(All, protocol => (int)protocol.Id == id);
}
