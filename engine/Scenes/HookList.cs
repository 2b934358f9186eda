using System.Reflection;

namespace Engine;

/// <summary>
/// Who wants which frame hook, in the order of creation. Components that don't override a hook are never
/// visited for it.
/// </summary>
sealed class HookList(string hook)
{
    static readonly HookList starts = new("OnStart"), frames = new("OnFrame"), lateFrames = new("OnLateFrame"),
        fixedSteps = new("OnFixedStep"), focuses = new("OnFocus"), pauses = new("OnPause"), quits = new("OnQuit"), keys = new("OnKey");
    static readonly HookList[] all = [starts, frames, lateFrames, fixedSteps, focuses, pauses, quits, keys];
    static readonly Dictionary<Type, HookList[]> wanted = [];

    readonly List<Component?> members = [];
    int gone;

    public static void Register(Component component)
    {
        var type = component.GetType();
        if (!wanted.TryGetValue(type, out var lists))
            wanted[type] = lists = [.. all.Where(list => list.IsWantedBy(type))];
        foreach (var list in lists) list.members.Add(component);
    }

    bool IsWantedBy(Type type) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    public static void RunStarts()
    {
        // A start may create others whose turn is still in this frame.
        for (var i = 0; i < starts.members.Count; i++)
        {
            if (starts.members[i] is not { } component) continue;
            if (component.IsAlive && !component.IsLive) continue;
            starts.members[i] = null;
            starts.gone++;
            if (component.IsAlive) Call(component, static c => c.CallStart());
        }
        starts.Tidy();
    }

    public static void RunFrames() => frames.Run(static c => c.CallFrame());
    public static void RunLateFrames() => lateFrames.Run(static c => c.CallLateFrame());
    public static void RunFixedSteps() => fixedSteps.Run(static c => c.CallFixedStep());
    public static void RunFocus(bool on) => focuses.Run(on ? static c => c.CallFocus(true) : static c => c.CallFocus(false));
    public static void RunPause(bool on) => pauses.Run(on ? static c => c.CallPause(true) : static c => c.CallPause(false));
    public static void RunQuit() => quits.Run(static c => c.CallQuit());
    public static void RunKey(Key key, bool repeated) => keys.Run(c => c.CallKey(key, repeated));

    /// <summary>Only members that were there when the run began are called.</summary>
    void Run(Action<Component> call)
    {
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            if (members[i] is not { } component) continue;
            if (component.IsLive) Call(component, call);
            else if (!component.IsAlive)
            {
                members[i] = null;
                gone++;
            }
        }
        Tidy();
    }

    static void Call(Component component, Action<Component> call)
    {
        try { call(component); }
        catch (Exception failure) { Log.Error(failure); }
    }

    void Tidy()
    {
        if (gone <= 16 || gone * 2 < members.Count) return;
        members.RemoveAll(static c => c == null);
        gone = 0;
    }

    public static void Clear()
    {
        foreach (var list in all)
        {
            list.members.Clear();
            list.gone = 0;
        }
    }
}
