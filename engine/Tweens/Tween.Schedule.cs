namespace Engine;

// All tweens that run by themselves.
public abstract partial class Tween
{
    static readonly List<Tween> scheduled = [];
    bool isScheduled;

    void Schedule()
    {
        if (isScheduled) return;
        isScheduled = true;
        scheduled.Add(this);
    }

    /// <summary>Ends every tween of this target; for an object also those of its components. See <see cref="Kill"/>.</summary>
    public static void KillAllOf(object target, bool complete = false)
    {
        for (var i = 0; i < scheduled.Count; i++) scheduled[i].KillOf(target, complete);
    }

    internal virtual void KillOf(object target, bool complete)
    {
        if (owner == target || owner is Component part && part.Object == target) Kill(complete);
    }

    /// <summary>Those that begin during the run take their first step in the next frame.</summary>
    internal static void RunAll()
    {
        var count = scheduled.Count;
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            var tween = scheduled[i];
            try { tween.Advance(); }
            catch (Exception failure)
            {
                tween.Kill();
                Log.Error(failure);
            }
            tween.isScheduled = !tween.isStep && !tween.IsDone;
            if (tween.isScheduled) scheduled[left++] = tween;
        }
        scheduled.RemoveRange(left, count - left);
    }

    void Advance()
    {
        if (IsGone) Kill();
        if (isStep || isPaused || IsDone || Intermission.Holds(owner)) return;
        if (Clock.FrameCount > since) time += IsUnscaled ? Clock.UnscaledDelta : Clock.Delta;
        Seek(time);
    }

    internal static void Reset() => scheduled.Clear();
}
