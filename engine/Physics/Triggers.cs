namespace Engine;

/// <summary>Receives a call when a body enters or leaves a trigger. Both objects are notified, each with the other's collider.</summary>
public interface ITrigger
{
    void OnTriggerEnter(Collider other);
    void OnTriggerExit(Collider other);
}

/// <summary>
/// Finds out which bodies have entered or left a trigger since the last step. Only bodies can enter or leave: two colliders without a
/// body never touch.
/// </summary>
static class Triggers
{
    static readonly HashSet<(Collider Mover, Collider Other)> touching = [];
    static readonly List<(Collider Mover, Collider Other)> changes = [];

    public static void Update()
    {
        CollectExits();
        NotifyAll(entered: false);
        foreach (var body in BodyWorld.Bodies)
            foreach (var mover in body.Colliders) CollectEntries(body, mover);
        NotifyAll(entered: true);
    }

    static void CollectExits()
    {
        foreach (var pair in touching)
            if (!pair.Mover.IsEffectivelyEnabled || !pair.Other.IsEffectivelyEnabled || !AreTouching(pair.Mover, pair.Other)) changes.Add(pair);
        foreach (var pair in changes) touching.Remove(pair);
    }

    static void CollectEntries(Body body, Collider mover)
    {
        foreach (var other in Physics.Colliders)
        {
            if (!mover.IsTrigger && !other.IsTrigger || body.Colliders.Contains(other) || touching.Contains((other, mover))) continue;
            if (AreTouching(mover, other) && touching.Add((mover, other))) changes.Add((mover, other));
        }
    }

    static bool AreTouching(Collider a, Collider b) => a.Shape.Reach > 0 && b.Shape.Reach > 0 && a.Shape.Overlaps(b.Shape);

    /// <summary>
    /// Notifies both sides of all contacts that have begun or ended. Listeners may destroy any object, so each collider is checked
    /// again before it is notified.
    /// </summary>
    static void NotifyAll(bool entered)
    {
        foreach (var (mover, other) in changes)
        {
            NotifyReceiver(mover, other, entered);
            NotifyReceiver(other, mover, entered);
        }
        changes.Clear();
    }

    static void NotifyReceiver(Collider receiver, Collider other, bool entered)
    {
        if (!receiver.IsAlive || entered && !other.IsAlive) return;
        NotifyObject(receiver.Object, other, entered);
        // The collider may be on a descendant of the body's object. Notify that object, too.
        if (receiver.Object.GetInAncestors<Body>() is { } body && body.Object != receiver.Object) NotifyObject(body.Object, other, entered);
    }

    static void NotifyObject(SceneObject target, Collider other, bool entered)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is ITrigger listener)
                SafeCall.Run(() => { if (entered) listener.OnTriggerEnter(other); else listener.OnTriggerExit(other); });
    }

    public static void Reset()
    {
        touching.Clear();
        changes.Clear();
    }
}
