namespace GameFramework;

/// <summary>
/// Messages by name for parts that must not know each other. Handlers run at once, in the order in which
/// they came; who comes or goes meanwhile does so from the next message on.
/// </summary>
public static class MsgDispatcher
{
    public delegate void EventHandler(object?[]? args);

    static Dictionary<string, EventHandler> handlers = [];

    static MsgDispatcher() => App.Exited += ClearEvent;

    public static void AddEventListener(string name, EventHandler handler) =>
        handlers[name] = handlers.TryGetValue(name, out var chain) ? chain + handler : handler;

    public static void RemoveEventListener(string name, EventHandler handler)
    {
        if (!handlers.TryGetValue(name, out var chain)) return;
        if (chain - handler is { } rest) handlers[name] = rest;
        else handlers.Remove(name);
    }

    /// <summary>Handlers receive no array at all.</summary>
    public static void SendMessage(string name)
    {
        if (!handlers.TryGetValue(name, out var chain)) return;
        if (name is GlobalEventType.ReadyExitGame or GlobalEventType.MineGameExitLogic or GlobalEventType.ExitGame) InvokeAll(chain);
        else chain(null);
    }

    public static void SendMessage(string name, params object?[] args)
    {
        if (handlers.TryGetValue(name, out var chain)) chain(args);
    }

    /// <summary>A game is left whatever one of its parts does: each handler hears of it, and no failure reaches the sender.</summary>
    static void InvokeAll(EventHandler chain)
    {
        foreach (var handler in chain.GetInvocationList()) SafeCall.Run(() => ((EventHandler)handler)(null));
    }

    /// <summary>The handlers find the name of the message behind the arguments.</summary>
    public static void SendMessageGetKey(string name, params object?[] args)
    {
        if (handlers.TryGetValue(name, out var chain)) chain([.. args, name]);
    }

    [KnownOutside] public static bool HasEventListener(string name) => handlers.ContainsKey(name);

    [KnownOutside("For tests that look for leaked handlers.")]
    internal static int HandlerCount => handlers.Values.Sum(chain => chain.GetInvocationList().Length);

    /// <summary>Everybody is forgotten; whoever outlives a game registers again.</summary>
    public static void ClearEvent() => handlers = [];
}
