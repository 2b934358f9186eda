namespace Serving;

public enum Fault
{
    /// <summary>Takes the request and never answers.</summary>
    Stall,
    /// <summary>Sends half of the answer and hangs up.</summary>
    BreakOff,
    /// <summary>Sends a single byte of it and hangs up.</summary>
    Drip,
    /// <summary>Answers with a page that is no JSON.</summary>
    Nonsense,
    /// <summary>Status 500.</summary>
    HttpError,
    /// <summary>The envelope with the code that was asked for.</summary>
    ErrorCode,
    /// <summary>A success that says nothing.</summary>
    NoData,
    /// <summary>The right length, the wrong bytes.</summary>
    Damage,
}

/// <summary>What is wrong with the addresses that begin so, and for how many requests still.</summary>
sealed record InjectedFault(string Path, Fault Fault, int Code)
{
    public int Left { get; set; }
}
