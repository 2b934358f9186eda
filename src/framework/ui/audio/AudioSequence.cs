/*
 * Holds sounds in a queue whose head is the one playing or about to play. Adding to an empty queue
 * starts the sound at once. Otherwise the end callback of the head removes it and starts its
 * successor.
 */
namespace GameFramework;

/// <summary>Plays sounds one after another. Can't be used again after <see cref="Stop"/>.</summary>
public sealed class AudioSequence(SceneObject parent, int nodeId, string name) : AudioCompositeBase(parent, nodeId, name)
{
    readonly Queue<AudioActionBase> queue = [];

    public override int[]? Play(int[]? ids)
    {
        foreach (var id in ids ?? []) PlayOneAudio(id);
        return null;
    }

    public void PlayOneAudio(int soundId)
    {
        var type = getAudioType(soundId);
        // A looping sound would block all following ones, so play it only once.
        if (type == AudioActionType.Loop) type = AudioActionType.Once;
        if (NewAudio(type, soundId, PublishSoundStart, OnSoundEnded) is not { } sound) return;
        queue.Enqueue(sound);
        if (queue.Count == 1) sound.Play();
    }

    void OnSoundEnded(int guid)
    {
        // Compared by GUID, so the end of a sound that isn't the head is published without
        // advancing the queue.
        var isNext = queue.TryPeek(out var first) && first.GetAudioGuid() == guid;
        if (isNext) queue.Dequeue();
        PublishSoundEnd(guid);
        if (isNext && queue.TryPeek(out var next)) next.Play();
    }

    public override void Stop(int voiceType)
    {
        var dropped = queue.ToArray();
        // Emptied before the sounds are stopped, so that an end callback during the loop finds no
        // head and starts nothing.
        queue.Clear();
        foreach (var sound in dropped)
        {
            if (sound.GetAudioSource() != null) sound.Stop();
            sound.Dispose();
        }
        Destroy();
    }

    public override void Pause(bool paused)
    {
        foreach (var sound in queue) sound.Pause(paused);
    }
}
