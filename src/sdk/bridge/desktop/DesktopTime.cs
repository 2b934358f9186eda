namespace KVNSDK;

/// <summary>The time of the server that the settings name, counted on between its answers; else the device's.</summary>
sealed class DesktopTime
{
    const double SecondsBetweenQuestions = 60;

    sealed class Answer { public long currentTime { get; set; } }

    /// <summary>How far the server is ahead of the time that this program has run, in milliseconds.</summary>
    double? lead;
    double next;

    /// <summary>Milliseconds of <see cref="TimeHelper"/>.</summary>
    public long Now
    {
        get
        {
            if (Clock.RealTime >= next && ServerAddress.TimeService is { Length: > 0 } address) Ask(address);
            return lead is { } ahead ? (long)(ahead + Clock.RealTime * 1000) : TimeHelper.ToTimestampLong(Clock.Now);
        }
    }

    void Ask(string address)
    {
        next = Clock.RealTime + SecondsBetweenQuestions;
        var request = WebRequest.Post(address, []);
        request.TimeOut = (float)SecondsBetweenQuestions;
        request.Done += answer =>
        {
            var isAnswer = PlainJson.TryRead<Answer>(answer.Text, out var server) && server.currentTime > 0;
            if (answer.Error == WebError.None && isAnswer) lead = server!.currentTime - Clock.RealTime * 1000;
            else Log.Warning($"The server of the time doesn't tell it: {answer.ErrorText}");
        };
        request.Send();
    }
}
