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
        TellAll(entered: false);
        foreach (var body in BodyWorld.Bodies)
            foreach (var mover in body.Colliders) FindEntered(body, mover);
        TellAll(entered: true);
    }

    static void FindLeft()
    {
        foreach (var pair in touching)
            if (!pair.Mover.IsLive || !pair.Other.IsLive || !Touch(pair.Mover, pair.Other)) news.Add(pair);
        foreach (var pair in news) touching.Remove(pair);
    }

    static void FindEntered(Body body, Collider mover)
    {
        foreach (var other in Physics.Live)
        {
            if (!mover.IsTrigger && !other.IsTrigger || body.Colliders.Contains(other) || touching.Contains((other, mover))) continue;
            if (Touch(mover, other) && touching.Add((mover, other))) news.Add((mover, other));
        }
    }

    static bool Touch(Collider a, Collider b) => a.Shape.Reach > 0 && b.Shape.Reach > 0 && a.Shape.Touches(b.Shape);

    /// <summary>Whoever is told may destroy anybody.</summary>
    static void TellAll(bool entered)
    {
        foreach (var (mover, other) in news)
        {
            Tell(mover, other, entered);
            Tell(other, mover, entered);
        }
        news.Clear();
    }

    static void Tell(Collider told, Collider other, bool entered)
    {
        if (!told.IsAlive || entered && !other.IsAlive) return;
        TellObject(told.Object, other, entered);
        // The body may sit above its collider.
        if (told.Object.GetAbove<Body>() is { } body && body.Object != told.Object) TellObject(body.Object, other, entered);
    }

    static void TellObject(SceneObject target, Collider other, bool entered)
    {
        for (var i = 0; i < target.Components.Count; i++)
            if (target.Components[i] is ITrigger listener)
                Guard.Run(() => { if (entered) listener.OnTriggerEnter(other); else listener.OnTriggerExit(other); });
    }

    public static void Reset()
    {
        touching.Clear();
        news.Clear();
    }
}
