/*
 * Holds at most one current and one pending sound. A new request replaces the pending one and
 * stops the current, whose end callback then starts it. Without a live current sound, it starts at
 * once.
 */
namespace GameFramework;

/// <summary>Plays only the latest sound, which starts when the previous one has ended. Can't be used again after <see cref="Stop"/>.</summary>
public sealed class AudioSingle(SceneObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    AudioActionBase? current, pending;

    public override int[]? Play(int[]? ids)
    {
        var id = ids is [var first, ..] ? first : 0;
        if (NewAudio(getAudioType(id), id, PublishSoundStart, OnSoundEnded) is not { } next) return null;
        pending?.Dispose();
        pending = next;
        if (current is null or { IsDisposed: true }) PlayPending();
        else if (!current.IsFadingOut) current.Stop();
        return null;
    }

    void OnSoundEnded(int guid)
    {
        // Cleared before the event, so a listener that calls Play starts its sound at once. The
        // check below then leaves that sound alone.
        current = null;
        PublishSoundEnd(guid);
        if (current == null) PlayPending();
    }

    void PlayPending()
    {
        (current, pending) = (pending, null);
        current?.Play();
    }

    public override void Stop(int voiceType)
    {
        // Dropped first, so that the end callback of the current sound has nothing to start.
        pending?.Dispose();
        pending = null;
        current?.Stop();
        Destroy();
    }

    public override void Pause(bool paused) => current?.Pause(paused);

    public override void Destroy()
    {
        current = null;
        base.Destroy();
    }
}
