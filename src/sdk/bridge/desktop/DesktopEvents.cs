using System.Text.Json;

namespace KVNSDK;

/// <summary>
/// Writes every analytics event as one line to the file SDK/Events.jsonl, so that a start or a played level can be followed step by
/// step. One-time events are only written the first time for each label (counters) or game (typed events).
/// </summary>
static class DesktopEvents
{
    public static void AddHandlers(DesktopSDK sdk)
    {
        var file = sdk.Events;
        sdk.AddHandler("onEvent", args => file.WriteEvent(GetCounterEventMembers(args, "count")));
        sdk.AddHandler("onEventDuration", args => file.WriteEvent(GetCounterEventMembers(args, "ms")));
        sdk.AddHandler("onEventOnlyOnce", args => Once($"{args[0]}/{args[1]}", GetCounterEventMembers(args, "count")));
        sdk.AddHandler("onNewEvent", args => file.WriteEvent(GetTypedEventMembers(args)));
        sdk.AddHandler("onNewEventOnlyOnce", args => Once($"{args[0]}/{AppSetting.MineGameName}", GetTypedEventMembers(args)));
        sdk.AddHandler("trackVideoStatic", args => file.WriteEvent([("id", "trackVideo"), ("type", args[0])]));
        sdk.AddHandler("onEventHomeApp", _ => file.WriteEvent([("id", "homeApp")]));

        void Once(string key, List<(string, object?)> members)
        {
            if (sdk.Memory.OnceOnlyEvents.Contains(key)) return;
            sdk.Memory.ApplyAndSaveChange(() => sdk.Memory.OnceOnlyEvents.Add(key));
            file.WriteEvent(members);
        }
    }

    /// <summary>Returns the members of a counter event: an ID, an optional label and an optional number, which is called `number`.</summary>
    static List<(string, object?)> GetCounterEventMembers(object?[] args, string number) =>
        [("id", args[0]), .. args.Skip(1).Select(arg => (arg is int ? number : "label", arg))];

    static List<(string, object?)> GetTypedEventMembers(object?[] args) =>
        args.Length > 1 ? [("id", args[0]), ("properties", ParseProperties((string?)args[1]))] : [("id", args[0])];

    /// <summary>Returns the parameters of an event as JSON with their order preserved. A text that isn't valid JSON is returned as a string.</summary>
    static object? ParseProperties(string? json)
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
