using System.Collections;
using GameCollection;

namespace Proj_rivo;

/// <summary>The current time, which decides when offers end. It comes from the server if possible, and otherwise from the device.</summary>
public static class ServerTimeModule
{
    public const string HmsTimeTemp = "{0:D2}:{1:D2}:{2:D2}";

    static readonly ServerClock clock = new() { RequestsEverySecond = true };

    /// <summary>Starts the clock. Called once when the game starts.</summary>
    public static void InitTimeModule() => clock.Start();

    /// <summary>Returns the current time in milliseconds, counted like <see cref="TimeHelper.ToTimestampLong"/>.</summary>
    public static long GetNowTimestampLong() => clock.Now;
    [KnownOutside] public static int GetNowTimes() => (int)(GetNowTimestampLong() / 1000);
    public static DateTime GetNowDateTime() => clock.Date;

    /// <summary>Requests the time from the time service, if its address is configured.</summary>
    [KnownOutside] public static IEnumerator GetServerTime()
    {
        if (ServerAddress.TimeService is not { Length: > 0 } address) yield break;
        var request = WebRequest.Post(address, []);
        yield return request.Send();
        if (request.Error != WebError.None) CLog.LogByColor(1, 0, 0, 1, "获取平台服务器时间错误: " + request.ErrorText);
        else if (PlainJson.TryRead<ServerTimeData>(request.Text, out var answer)) clock.SetTime(answer.currentTime);
        else CLog.LogByColor(1, 0, 0, 1, "获取服务器时间格式错误！！!");
    }
}

/// <summary>The response of the time service.</summary>
[KnownOutside]
public sealed class ServerTimeData
{
    public long currentTime;
    public int code;
}
