namespace KVNSDK;

/// <summary>Provides the time of the configured time server, which is queried once a minute. Without a server it is the device's time.</summary>
sealed class DesktopTime
{
    const double SecondsBetweenQuestions = 60;

    static readonly long latest = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    sealed class Answer { public long currentTime { get; set; } }

    /// <summary>Server time minus the program's running time, in milliseconds. Null until the server has replied.</summary>
    double? lead;
    double next;

    /// <summary>Sends the first request at once, so that the time is known when the first game starts.</summary>
    public DesktopTime() => Poll();

    /// <summary>The current time as a timestamp of <see cref="TimeHelper"/> in milliseconds, or 0 until the server has replied.</summary>
    public long Now => !Poll() ? TimeHelper.ToTimestampLong(Clock.Now) : lead is { } ahead ? (long)(ahead + Clock.RealTime * 1000) : 0;

    /// <summary>Queries the server if the last request is old enough. Returns false if no server is configured.</summary>
    bool Poll()
    {
        if (ServerAddress.TimeService is not { Length: > 0 } address) return false;
        if (Clock.RealTime >= next) Ask(address);
        return true;
    }

    void Ask(string address)
    {
        next = Clock.RealTime + SecondsBetweenQuestions;
        var request = WebRequest.Post(address, []);
        request.Timeout = (float)SecondsBetweenQuestions;
        request.Done += answer =>
        {
            var isAnswer = PlainJson.TryRead<Answer>(answer.Text, out var server) && server.currentTime > 0 && server.currentTime < latest;
            if (answer.Error == WebError.None && isAnswer) lead = server!.currentTime - Clock.RealTime * 1000;
            else Log.Warning($"The time server sent no valid time: {answer.ErrorText}");
        };
        request.Send();
    }
}
