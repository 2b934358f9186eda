namespace GameFramework;

/// <summary>What every reply begins with. Code 0 is a success.</summary>
public class IResponseData
{
    public string? msg;
    public int code;

    /// <summary>It carries what its kind is sent for.</summary>
    internal virtual bool IsComplete => true;
}

public class ResponseServerTime : IResponseData
{
    public class Data
    {
        /// <summary>Milliseconds.</summary>
        public long nowTime;
    }

    public Data? data;
    internal override bool IsComplete => data != null;
}

public class ResponseLoginInfo : IResponseData
{
    public class Data
    {
        public long uid;
        public string? shortId;
        public bool isNewPlayer, isDataUploaded, isNewDevice;
        public string? userId, attachment, token, userExt, openId;
        public int lobby;
        public int[]? haroute;
        public string? lobbyHost, param;
    }

    public Data? data;
    internal override bool IsComplete => data?.token != null;
}

public class ResponseBindInfo : IResponseData
{
    public class Data
    {
        public long uid;
        public string? userId, token;
    }

    public Data? data;
    internal override bool IsComplete => data?.token != null;
}

public class ResponseVersionTable : IResponseData
{
    public class Data
    {
        public Dictionary<string, int>? version;
    }

    public Data? data;
    internal override bool IsComplete => data?.version != null;
}

public class ResponseGetData : IResponseData
{
    public class Data
    {
        /// <summary>The record of each key, as JSON.</summary>
        public Dictionary<string, string>? data;
        public Dictionary<string, int>? version;
    }

    public Data? data;
    internal override bool IsComplete => data?.data?.ContainsValue(null!) == false;
}

public class ResponseOtherData : IResponseData
{
    public class Data
    {
        public long uid;
        public Dictionary<string, string>? data;
    }

    public Data? data;
    internal override bool IsComplete => data?.data != null;
}

public class ResponseUnregister : IResponseData
{
    public class Data
    {
        public long timeUnReg, uid;
        public int state;
        public string? userId;
    }

    public Data? data;
    internal override bool IsComplete => data != null;
}

public class ResponseGetAttachement : IResponseData
{
    public class UserAttachmentInfo
    {
        public string? attachment, userId;
    }

    public class Data
    {
        public List<UserAttachmentInfo>? list;
    }

    public Data? data;
    internal override bool IsComplete => data?.list != null;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class ResponseDataVersion : IResponseData
{
    public class Data
    {
        public Dictionary<string, int>? version;
    }

    public Data? data;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class ResponseUserExists : IResponseData
{
    public class Data
    {
        public long uid;
        public bool exists;
    }

    public Data? data;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class ResponseUploadKeys : IResponseData
{
    public class Data
    {
        public string[]? Keys;
    }

    public Data? data;
}

[KnownOutside("For games that talk with the servers themselves.")]
public class ResponseDeviceInfo : IResponseData
{
    public class Data
    {
        public string? deviceId;
    }

    public Data? data;
}
