using System.Collections.Concurrent;
using System.Reflection;

namespace KVNSDK;

/// <summary>
/// Delivers messages from the native SDK to the program. A message names a method of one of the host object's components and has
/// one string argument. The methods are called in a later frame, on the main thread, in the order of the messages.
/// </summary>
public static class NativeMessages
{
    readonly record struct Message(string Method, string? Data, long SentIn);

    static readonly ConcurrentQueue<Message> waiting = new();

    static NativeMessages() => App.Exited += waiting.Clear;

    /// <summary>Queues a message. Can be called from any thread.</summary>
    public static void SendMessage(string method, string? data = null) => waiting.Enqueue(new(method, data, Clock.FrameCount));

    internal static void DeliverWaitingMessages(SceneObject host)
    {
        while (waiting.TryPeek(out var next) && next.SentIn < Clock.FrameCount && waiting.TryDequeue(out next)) DeliverMessage(host, next);
    }

    static void DeliverMessage(SceneObject host, Message message)
    {
        foreach (var component in host.Components)
        {
            var method = component.GetType().GetMethod(message.Method, BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic);
            if (method?.IsDefined(typeof(FromNativeAttribute)) != true) continue;
            object?[]? args = method.GetParameters().Length > 0 ? [message.Data ?? ""] : null;
            try { method.Invoke(component, BindingFlags.DoNotWrapExceptions, null, args, null); }
            catch (Exception failure) { Log.Error(failure); }
            return;
        }
        Log.Warning($"没有组件接收SDK的回调[{message.Method}]");
    }
}
