using System.Text.Json;

namespace KVNSDK;

/// <summary>
/// Analytics: every event is a line of the file SDK/Events.jsonl, so that a start or a played level can be
/// read like a tale. Events that count only once are kept the first time that they arrive for a label, or for a game.
/// </summary>
static class DesktopEvents
{
    public static void Add(DesktopSDK sdk)
    {
        var file = sdk.Events;
        sdk.On("onEvent", args => file.Write(Old(args, "count")));
        sdk.On("onEventDuration", args => file.Write(Old(args, "ms")));
        sdk.On("onEventOnlyOnce", args => Once($"{args[0]}/{args[1]}", Old(args, "count")));
        sdk.On("onNewEvent", args => file.Write(New(args)));
        sdk.On("onNewEventOnlyOnce", args => Once($"{args[0]}/{AppSetting.MineGameName}", New(args)));
        sdk.On("trackVideoStatic", args => file.Write([("id", "trackVideo"), ("type", args[0])]));
        sdk.On("onEventHomeApp", _ => file.Write([("id", "homeApp")]));

        void Once(string key, List<(string, object?)> members)
        {
            if (sdk.Memory.OnceOnlyEvents.Contains(key)) return;
            sdk.Memory.Change(() => sdk.Memory.OnceOnlyEvents.Add(key));
            file.Write(members);
        }
    }

    /// <summary>An id, perhaps a label, perhaps a number.</summary>
    static List<(string, object?)> Old(object?[] args, string number) =>
        [("id", args[0]), .. args.Skip(1).Select(arg => (arg is int ? number : "label", arg))];

    static List<(string, object?)> New(object?[] args) =>
        args.Length > 1 ? [("id", args[0]), ("properties", Properties((string?)args[1]))] : [("id", args[0])];

    /// <summary>As they came, in their order; a text that is no JSON stays a text.</summary>
    static object? Properties(string? json)
    {
        if (string.IsNullOrEmpty(json)) return null;
        try
        {
            using var document = JsonDocument.Parse(json);
            return document.RootElement.Clone();
        }
        catch (JsonException) { return json; }
    }
}
