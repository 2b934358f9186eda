namespace Engine;

/// <summary>
/// Pauses the game while something else fills the screen, as when a phone shows another app. Only the stage object and its
/// descendants stay active, in unscaled time and with an event system of their own. The game is paused and muted; it loses the focus
/// at the beginning and regains it at the end. The intermission ends when its stage is destroyed.
/// </summary>
public static class Intermission
{
    static readonly Queue<Func<SceneObject>> waiting = [];
    static SceneObject? stage;

    public static bool IsOn => stage != null;

    /// <summary>Enqueues an intermission. Its stage is built at the beginning of a later frame, once all earlier intermissions have ended.</summary>
    public static void Enqueue(Func<SceneObject> buildStage) => waiting.Enqueue(buildStage);

    /// <summary>
    /// Starts and ends intermissions. The main loop calls this before each frame, so that a frame never belongs partly to the game
    /// and partly to an intermission.
    /// </summary>
    internal static void Update()
    {
        if (stage is { IsAlive: true }) return;
        var wasOn = IsOn;
        stage = null;
        // Release all touches and keys first, and start the intermission one frame later: a paused game wouldn't notice the release.
        if (waiting.Count > 0 && (wasOn || !Input.TryReleaseAll()))
        {
            if (!wasOn) SuspendGame();
            OpenStage(waiting.Dequeue());
        }
        else if (wasOn) ResumeGame();
    }

    static void SuspendGame()
    {
        if (App.HasFocus) HookList.RunFocusHooks(false);
        Mixer.SuspendOrResumeVoices(true);
    }

    static void OpenStage(Func<SceneObject> buildStage)
    {
        try { stage = buildStage(); }
        catch (Exception failure)
        {
            Log.Error(failure);
            ResumeGame();
        }
    }

    static void ResumeGame()
    {
        stage = null;
        Mixer.SuspendOrResumeVoices(false);
        if (App.HasFocus) HookList.RunFocusHooks(true);
    }

    /// <summary>Returns whether the intermission pauses this object or component.</summary>
    internal static bool IsOwnerSuspended(object? owner) =>
        stage != null && (owner as SceneObject ?? (owner as Component)?.Object)?.IsInBranchOf(stage) != true;

    /// <summary>
    /// Ends the intermission and drops all waiting ones. Called when the program ends, so that the game's components are active again
    /// and can save.
    /// </summary>
    internal static void Reset()
    {
        stage = null;
        waiting.Clear();
    }
}
