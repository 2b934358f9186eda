/*
 * Keeps a list of created components for each frame or window hook and calls the hook on those
 * that are enabled and not suspended. Component.Create registers a component and DestroyNow counts
 * it as destroyed, but its entry stays, skipped, until RunStartHooks removes it. RunStartHooks
 * also sets HasStarted, without which the frame, late frame and fixed step lists pass a component
 * over, so it has to run before them.
 */
using System.Reflection;

namespace Engine;

/// <summary>
/// The components that override a certain hook, in the order of their creation. Components without an override aren't in the list, so
/// that no time is spent on them.
/// </summary>
sealed class HookList(string hook, bool followsStart = false)
{
    static readonly HookList starts = new("OnStart"), frames = new("OnFrame", true), lateFrames = new("OnLateFrame", true),
        fixedSteps = new("OnFixedStep", true), focuses = new("OnFocus"), pauses = new("OnPause"), quits = new("OnQuit"), keys = new("OnKey");
    /// <summary>
    /// Must stay below the lists it names: static fields are initialised in textual order, so
    /// further up it would hold nulls.
    /// </summary>
    static readonly HookList[] all = [starts, frames, lateFrames, fixedSteps, focuses, pauses, quits, keys];
    static readonly Dictionary<Type, HookList[]> listsByType = [];

    readonly List<Component> members = [];
    readonly bool followsStart = followsStart;
    int destroyedCount;

    public static void Register(Component component)
    {
        foreach (var list in GetListsForType(component.GetType())) list.members.Add(component);
    }

    public static void CountDestroyed(Component component)
    {
        foreach (var list in GetListsForType(component.GetType())) list.destroyedCount++;
    }

    static HookList[] GetListsForType(Type type)
    {
        if (listsByType.TryGetValue(type, out var lists)) return lists;
        lists = [.. all.Where(list => list.IsOverriddenBy(type))];
        // HasStarted is set only while walking starts, so a type that overrides just OnFrame gets
        // [starts, frames]; otherwise its OnFrame would never run.
        if (!lists.Contains(starts) && lists.Any(list => list.followsStart)) lists = [starts, .. lists];
        return listsByType[type] = lists;
    }

    /// <summary>
    /// GetMethod finds the most derived override, so one inherited from an intermediate base class
    /// counts too.
    /// </summary>
    bool IsOverriddenBy(Type type) =>
        type.GetMethod(hook, BindingFlags.Instance | BindingFlags.NonPublic)!.DeclaringType != typeof(Component);

    public static void RunStartHooks()
    {
        foreach (var list in all) list.RemoveDestroyedIfMany();
        var members = starts.members;
        // Entries that can't start yet move to the front in order. As waiting never exceeds i, no
        // unvisited entry is overwritten: with only B enabled, [A, B, C] becomes [A, C].
        var waiting = 0;
        // OnStart may create more components. They are appended to the list and started in the same loop.
        for (var i = 0; i < members.Count; i++)
        {
            var component = members[i];
            if (!component.IsEffectivelyEnabled || Intermission.IsOwnerSuspended(component))
            {
                if (component.IsAlive) members[waiting++] = component;
                continue;
            }
            component.HasStarted = true;
            SafeCall.Run(static c => c.CallOnStart(), component);
        }
        members.RemoveRange(waiting, members.Count - waiting);
    }

    public static void RunFrameHooks() => frames.CallHooks(static c => c.CallOnFrame());
    public static void RunLateFrameHooks() => lateFrames.CallHooks(static c => c.CallOnLateFrame());
    public static void RunFixedStepHooks() => fixedSteps.CallHooks(static c => c.CallOnFixedStep());
    public static void RunFocusHooks(bool on) => focuses.CallHooks(on ? static c => c.CallOnFocus(true) : static c => c.CallOnFocus(false));
    public static void RunPauseHooks(bool on) => pauses.CallHooks(on ? static c => c.CallOnPause(true) : static c => c.CallOnPause(false));
    public static void RunQuitHooks() => quits.CallHooks(static c => c.CallOnQuit());
    public static void RunKeyHooks(Key key, bool repeated) => keys.CallHooks(c => c.CallOnKey(key, repeated));

    /// <summary>Calls the hook of all enabled components in the list. Components that a hook adds aren't called.</summary>
    void CallHooks(Action<Component> call)
    {
        var count = members.Count;
        for (var i = 0; i < count; i++)
        {
            var component = members[i];
            if (component.IsEffectivelyEnabled && (component.HasStarted || !followsStart) && !Intermission.IsOwnerSuspended(component))
                SafeCall.Run(call, component);
        }
    }

    void RemoveDestroyedIfMany()
    {
        // Of 10 members, 4 destroyed ones stay and 5 trigger the removal. In starts, the count can
        // include components that have already left the list, so it only decides when to look;
        // IsAlive decides what goes.
        if (destroyedCount == 0 || destroyedCount * 2 < members.Count) return;
        members.RemoveAll(static c => !c.IsAlive);
        destroyedCount = 0;
    }

    public static void Clear()
    {
        // listsByType is kept, since it depends only on the types.
        foreach (var list in all)
        {
            list.members.Clear();
            list.destroyedCount = 0;
        }
    }
}
