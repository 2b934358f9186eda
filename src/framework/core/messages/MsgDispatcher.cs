namespace GameFramework;

/// <summary>
/// Sends messages by name, so that sender and listener needn't know each other. Handlers run synchronously, in the order in
/// which they were added. Handlers that are added or removed while a message is sent take effect with the next message.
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

    /// <summary>Sends a message without arguments: its handlers receive null instead of an array.</summary>
    public static void SendMessage(string name)
    {
        if (!handlers.TryGetValue(name, out var chain)) return;
        if (name is GlobalEventType.ReadyExitGame or GlobalEventType.MineGameExitLogic or GlobalEventType.ExitGame) InvokeAllSafely(chain);
        else chain(null);
    }

    public static void SendMessage(string name, params object?[] args)
    {
        if (handlers.TryGetValue(name, out var chain)) chain(args);
    }

    /// <summary>
    /// Calls every handler, even if an earlier one throws, and logs the exceptions. Used for the messages that end a game: a fault in one
    /// handler must not keep the others from cleaning up.
    /// </summary>
    static void InvokeAllSafely(EventHandler chain)
    {
        foreach (var handler in chain.GetInvocationList()) SafeCall.Run(() => ((EventHandler)handler)(null));
    }

    /// <summary>Sends a message and appends its name to the arguments, for handlers that listen to several messages.</summary>
    public static void SendMessageGetKey(string name, params object?[] args)
    {
        if (handlers.TryGetValue(name, out var chain)) chain([.. args, name]);
    }

    [KnownOutside] public static bool HasEventListener(string name) => handlers.ContainsKey(name);

    [KnownOutside("For tests that look for leaked handlers.")]
    internal static int HandlerCount => handlers.Values.Sum(chain => chain.GetInvocationList().Length);

    /// <summary>Removes all handlers. Called when a game ends. Objects that live longer than a game must add their handlers again.</summary>
    public static void ClearEvent() => handlers = [];
}
