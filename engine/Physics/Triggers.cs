namespace Engine;

/// <summary>Told when a body enters or leaves a trigger; both sides are told, each with the other's collider.</summary>
public interface ITrigger
{
    void OnTriggerEnter(Collider other);
    void OnTriggerExit(Collider other);
}

/// <summary>Who touches whom, compared from step to step. Only bodies touch; what stands still doesn't.</summary>
static class Triggers
{
    static readonly HashSet<(Collider Mover, Collider Other)> touching = [];
    static readonly List<(Collider Mover, Collider Other)> news = [];

    public static void Update()
    {
        FindLeft();
        NotifyAll(entered: false);
        foreach (var body in BodyWorld.Bodies)
            foreach (var mover in body.Colliders) FindEntered(body, mover);
        NotifyAll(entered: true);
    }

    static void FindLeft()
    {
        foreach (var pair in touching)
            if (!pair.Mover.IsEffectivelyEnabled || !pair.Other.IsEffectivelyEnabled || !Touch(pair.Mover, pair.Other)) news.Add(pair);
        foreach (var pair in news) touching.Remove(pair);
    }

    static void FindEntered(Body body, Collider mover)
    {
        foreach (var other in Physics.Colliders)
        {
            if (!mover.IsTrigger && !other.IsTrigger || body.Colliders.Contains(other) || touching.Contains((other, mover))) continue;
            if (Touch(mover, other) && touching.Add((mover, other))) news.Add((mover, other));
        }
    }

    static bool Touch(Collider a, Collider b) => a.Shape.Reach > 0 && b.Shape.Reach > 0 && a.Shape.Overlaps(b.Shape);

    /// <summary>Whoever is told may destroy anybody.</summary>
    static void NotifyAll(bool entered)
    {
        foreach (var (mover, other) in news)
        {
            Notify(mover, other, entered);
            Notify(other, mover, entered);
        }
        news.Clear();
    }

    static void Notify(Collider told, Collider other, bool entered)
    {
        if (!told.IsAlive || entered && !other.IsAlive) return;
        NotifyObject(told.Object, other, entered);
        // The body may sit above its collider.
        if (told.Object.GetInAncestors<Body>() is { } body && body.Object != told.Object) NotifyObject(body.Object, other, entered);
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
        news.Clear();
    }
}
