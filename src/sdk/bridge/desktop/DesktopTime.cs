namespace KVNSDK;

/// <summary>The time of the server that the settings name, counted on between its answers; without one the device's.</summary>
sealed class DesktopTime
{
    const double SecondsBetweenQuestions = 60;

    static readonly long latest = DateTimeOffset.MaxValue.ToUnixTimeMilliseconds();

    sealed class Answer { public long currentTime { get; set; } }

    /// <summary>How far the server is ahead of the time that this program has run, in milliseconds.</summary>
    double? lead;
    double next;

    /// <summary>Asks at once, so that the first game finds the answer.</summary>
    public DesktopTime() => Poll();

    /// <summary>Milliseconds of <see cref="TimeHelper"/>; 0 before the server's first answer.</summary>
    public long Now => !Poll() ? TimeHelper.ToTimestampLong(Clock.Now) : lead is { } ahead ? (long)(ahead + Clock.RealTime * 1000) : 0;

    /// <summary>False when there is no server.</summary>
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
            else Log.Warning($"The server of the time doesn't tell it: {answer.ErrorText}");
        };
        request.Send();
    }
}
