namespace GameFramework;

/// <summary>The protocols of the game servers. Games may add their own with IDs above 19.</summary>
public enum HttpProtocolType
{
    Heart = 1,
    ServerTime = 2,
    Login = 3,
    UpLoadPlayerData = 4,
    GetAllPlayerData = 5,
    GetPlayerData = 6,
    DeletePlayerData = 7,
    GetOtherPlayerData = 8,
    UploadCommonData = 9,
    GetCommonData = 10,
    DeleteCommonData = 11,
    Version = 12,
    UserIsExists = 13,
    CutoverLogin = 14,
    LoginOut = 15,
    UploadUserExt = 16,
    LoginForcedBind = 17,
    DataUploaded = 18,
    GetUserAttachment = 19,
}

/// <summary>The game servers' error codes for a missing, invalid or replaced login token.</summary>
public static class HttpErrorCode
{
    public const int TOKEN_NO = 1004, TOKEN_INVALID = 1006, TOKEN_Replaced = 1019;
}

[KnownOutside("For games that talk with the servers themselves.")]
public enum ServerType { HttpServer, Socket }

[KnownOutside("For games that talk with the servers themselves.")]
public enum UserType { local, Server }
