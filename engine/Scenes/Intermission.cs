namespace Engine;

/// <summary>
/// Something else has the screen for a while, as when a phone shows another program: only what hangs below
/// the stage lives on, in unscaled time, with its own event system. The game stands still and silent, hears
/// that it lost the focus, and afterwards that it has it again. It ends with the stage.
/// </summary>
public static class Intermission
{
    static readonly Queue<Func<SceneObject>> waiting = [];
    static SceneObject? stage;

    public static bool IsOn => stage != null;

    /// <summary>Builds the stage at the beginning of a later frame; one intermission comes after the other.</summary>
    public static void Begin(Func<SceneObject> buildStage) => waiting.Enqueue(buildStage);

    /// <summary>The loop calls it before each frame, so that no frame is half the game's.</summary>
    internal static void Follow()
    {
        if (stage is { IsAlive: true }) return;
        var wasOn = IsOn;
        stage = null;
        // The game sees its fingers go before it stands still: no release would come any more.
        if (waiting.Count > 0 && (wasOn || !Input.ReleaseAll()))
        {
            if (!wasOn) Leave();
            Enter(waiting.Dequeue());
        }
        else if (wasOn) Return();
    }

    static void Leave()
    {
        if (App.HasFocus) HookList.RunFocus(false);
        Mixer.SetSuspended(true);
    }

    static void Enter(Func<SceneObject> buildStage)
    {
        try { stage = buildStage(); }
        catch (Exception failure)
        {
            Log.Error(failure);
            Return();
        }
    }

    static void Return()
    {
        stage = null;
        Mixer.SetSuspended(false);
        if (App.HasFocus) HookList.RunFocus(true);
    }

    /// <summary>Whether what belongs to this owner stands still.</summary>
    internal static bool IsSuspended(object? owner) => stage != null && !IsOnStage(owner);

    static bool IsOnStage(object? owner)
    {
        for (var at = owner as SceneObject ?? (owner as Component)?.Object; at != null; at = at.Parent)
            if (at == stage) return true;
        return false;
    }

    /// <summary>The program ends: everybody may save, and nobody comes any more.</summary>
    internal static void Reset()
    {
        stage = null;
        waiting.Clear();
    }
}
