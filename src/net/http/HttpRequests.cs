namespace GameFramework;

/// <summary>The body of a request: its fields as they stand.</summary>
public interface IRequesData;

public class RequestLogin : IRequesData
{
    public string? userId, userCategory, userExt, phone, channel, env, packVersion, deviceID, packId, os;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class RequestForcedBind : IRequesData
{
    public string? userId, guestUserId;
}

public class RequestList : IRequesData
{
    public string[]? keys;
}

public class RequestOtherList : IRequesData
{
    public long uid;
    public string[]? keys;
}

public class RequestSendGameData : IRequesData
{
    /// <summary>The record of each key, as JSON.</summary>
    public Dictionary<string, string> Datas = [];
}

public class CutoverLoginData : IRequesData
{
    public string? userId, guestUserId;
    public long guestUid;
    public bool keepGuestUserId;
    public string? attachment;
}

public class LoginOutData : IRequesData
{
    public int mode;
    public string? userId;
}

public class UploadUserExtData : IRequesData
{
    public string? userExt;
}
