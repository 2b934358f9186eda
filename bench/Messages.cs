/*
 * Create registers the handlers with the dispatcher once and returns two actions to compare: Send
 * goes through the dispatcher, while Bare calls the same handlers directly, so the difference is
 * the cost of dispatching.
 */
namespace Bench;

/// <summary>Benchmark for the message dispatcher: in every frame, sends a thousand messages with three listeners each.</summary>
static class Messages
{
    const int Names = 1000, Listeners = 3;

    /// <summary>
    /// Gives the handlers something to do: a round of Bare adds 1000 * (0 + 1 + 2) = 3000.
    /// </summary>
    static long heard;

    public static FrameworkBenchmark.Module Create()
    {
        string[] names = [.. Enumerable.Range(0, Names).Select(i => "Message" + i)];
        object?[] args = [1];
        MsgDispatcher.EventHandler[] handlers = [.. Enumerable.Range(0, Listeners).Select(i => (MsgDispatcher.EventHandler)(_ => heard += i))];
        foreach (var name in names)
            foreach (var handler in handlers) MsgDispatcher.AddEventListener(name, handler);
        return new($"{Names} message names", Send, Bare);

        void Send()
        {
            foreach (var name in names) MsgDispatcher.SendMessage(name, args);
        }

        void Bare()
        {
            for (var i = 0; i < Names; i++)
                foreach (var handler in handlers) handler(args);
        }
    }
}
