using System.Text.Json;

namespace KVNSDK;

/// <summary>
/// Writes every analytics event as one line to the file SDK/Events.jsonl, so that a start or a played level can be followed step by
/// step. One-time events are only written the first time for each label (counters) or game (typed events).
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

    /// <summary>Returns the members of a counter event: an ID, an optional label and an optional number, which is called `number`.</summary>
    static List<(string, object?)> Old(object?[] args, string number) =>
        [("id", args[0]), .. args.Skip(1).Select(arg => (arg is int ? number : "label", arg))];

    static List<(string, object?)> New(object?[] args) =>
        args.Length > 1 ? [("id", args[0]), ("properties", Properties((string?)args[1]))] : [("id", args[0])];

    /// <summary>Returns the parameters of an event as JSON with their order preserved. A text that isn't valid JSON is returned as a string.</summary>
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
