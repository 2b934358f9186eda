namespace Serving;

public enum Fault
{
    /// <summary>Accepts the request but never replies.</summary>
    Stall,
    /// <summary>Replies after 3 seconds.</summary>
    Delay,
    /// <summary>Sends half of the reply and closes the connection.</summary>
    BreakOff,
    /// <summary>Sends a single byte of the reply and closes the connection.</summary>
    Drip,
    /// <summary>Replies with an HTML page instead of JSON.</summary>
    Nonsense,
    /// <summary>Replies with HTTP status 500.</summary>
    HttpError,
    /// <summary>Replies with JSON that contains the error code given to <see cref="GameServer.InjectFault"/>.</summary>
    ErrorCode,
    /// <summary>Reports success without sending the requested data.</summary>
    NoData,
    /// <summary>Sends a reply of the right length in which some bytes are wrong.</summary>
    Damage,
}

/// <summary>A fault that affects all paths that begin with `Path`, for the next <see cref="Left"/> requests.</summary>
sealed record InjectedFault(string Path, Fault Fault, int Code)
{
    public int Left { get; set; }
}
