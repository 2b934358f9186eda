/*
 * Carries the arguments of requests to the game servers in plain fields without checks; one class
 * can serve several protocols, and HttpProtocol.All names those that HttpManager requires.
 */
namespace GameFramework;

/// <summary>Marks the bodies of requests, which are sent as JSON.</summary>
public interface IRequesData;

/// <summary>
/// AccountLogin sets only userId, deviceID, packVersion and os, so the other fields stay null in
/// its logins.
/// </summary>
public class RequestLogin : IRequesData
{
    public string? userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class RequestForcedBind : IRequesData
{
    public string? userId, guestUserId;
}

/// <summary>
/// Serves both GetPlayerData and Version, with the data keys whose saves or versions are wanted.
/// </summary>
public class RequestList : IRequesData
{
    public string[]? keys;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class RequestOtherList : IRequesData
{
    public long uid;
    public string[]? keys;
}

/// <summary>
/// LoginTransmitter puts its queued dictionary in here without copying it, and queues later saves
/// in a new one.
/// </summary>
public class RequestSendGameData : IRequesData
{
    /// <summary>The saves to upload, as JSON texts by data key.</summary>
    public Dictionary<string, string> Datas = [];
}

public class CutoverLoginData : IRequesData
{
    public string? userId, guestUserId;
    public long guestUid;
    /// <summary>
    /// Stays false, and attachment null, for CutoverLogin; only the LoginForcedBind request sets
    /// them.
    /// </summary>
    public bool keepGuestUserId;
    public string? attachment;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class LoginOutData : IRequesData
{
    public int mode;
    public string? userId;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class UploadUserExtData : IRequesData
{
    public string? userExt;
}
