namespace KVNSDK;

/// <summary>Provides the time of the configured time server, which is queried once a minute. Without a server it is the device's time.</summary>
sealed class DesktopTime
{
    const double QueryInterval = 60;

    static readonly long maxTimestamp = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    sealed class Answer { public long currentTime { get; set; } }

    /// <summary>Server time minus the program's running time, in milliseconds. Null until the server has replied.</summary>
    double? serverOffset;
    double nextQuery;

    /// <summary>Sends the first request at once, so that the time is known when the first game starts.</summary>
    public DesktopTime() => QueryServerIfDue();

    /// <summary>
    /// Returns the current time as a timestamp of <see cref="TimeHelper"/> in milliseconds, or 0 until the server has replied. Also queries the server again if
    /// that is due.
    /// </summary>
    public long GetTimestamp()
    {
        if (!QueryServerIfDue()) return TimeHelper.ToTimestampLong(Clock.Now);
        return serverOffset is { } offset ? (long)(offset + Clock.RealTime * 1000) : 0;
    }

    /// <summary>Queries the server if the last request is old enough. Returns false if no server is configured.</summary>
    bool QueryServerIfDue()
    {
        if (ServerAddress.TimeService is not { Length: > 0 } address) return false;
        if (Clock.RealTime >= nextQuery) SendQuery(address);
        return true;
    }

    void SendQuery(string address)
    {
        nextQuery = Clock.RealTime + QueryInterval;
        var request = WebRequest.Post(address, []);
        request.Timeout = (float)QueryInterval;
        request.Done += answer =>
        {
            var isAnswer = PlainJson.TryRead<Answer>(answer.Text, out var server) && server.currentTime > 0 && server.currentTime < maxTimestamp;
            if (answer.Error == WebError.None && isAnswer) serverOffset = server!.currentTime - Clock.RealTime * 1000;
            else Log.Warning($"The time server sent no valid time: {answer.ErrorText}");
        };
        request.Send();
    }
}
