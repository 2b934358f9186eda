using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameFramework;

/// <summary>
/// Marks members of replies that the program can do without. If such a member is null or has another type than expected,
/// it gets its empty value, and the rest of the reply can still be used.
/// </summary>
[KnownOutside("For games that talk with the servers themselves.")]
[AttributeUsage(AttributeTargets.Field)]
sealed class LenientAttribute : JsonConverterAttribute
{
    public override JsonConverter CreateConverter(Type type) => (JsonConverter)Activator.CreateInstance(typeof(Converter<>).MakeGenericType(type))!;

    sealed class Converter<T> : JsonConverter<T>
    {
        public override T? Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            var value = JsonElement.ParseValue(ref reader);
            try { return value.Deserialize<T>(options); }
            catch (JsonException) { return default; }
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => JsonSerializer.Serialize(writer, value, options);
    }
}

/// <summary>The members that every reply has. Code 0 means success.</summary>
public class IResponseData
{
    [Lenient] public string? msg;
    public int code;

    /// <summary>Whether the reply contains the data for which its request was sent.</summary>
    internal virtual bool IsComplete => true;
}

public class ResponseServerTime : IResponseData
{
    public class Data
    {
        /// <summary>The server's time in milliseconds.</summary>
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
        [Lenient] public string? shortId;
        [Lenient] public bool isNewPlayer, isDataUploaded, isNewDevice;
        [Lenient] public string? userId, attachment;
        public string? token;
        [Lenient] public string? userExt, openId;
        [Lenient] public int lobby;
        [Lenient] public int[]? haroute;
        [Lenient] public string? lobbyHost, param;
    }

    public Data? data;
    /// <summary>Requires the user's ID, because it is the name of the folder with the user's saves.</summary>
    internal override bool IsComplete => data is { token: not null, uid: not 0 };
}

public class ResponseBindInfo : IResponseData
{
    public class Data
    {
        [Lenient] public long uid;
        [Lenient] public string? userId;
        public string? token;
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
        /// <summary>The save of each data key, as JSON text.</summary>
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
        [Lenient] public long timeUnReg, uid;
        public int state;
        [Lenient] public string? userId;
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
