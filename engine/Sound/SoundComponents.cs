/*
 * Registers the component type SoundSource as "sound", pairing each named setting with a getter
 * and setter.
 */
namespace Engine;

sealed class SoundComponents : IComponentList
{
    /// <summary>
    /// The setters only store values: a playing voice receives them in SoundOutput.UpdateVoices,
    /// except the clip, which is read when a voice starts.
    /// </summary>
    public void AddComponentTypes() =>
        ComponentTypes.Add<SoundSource>("sound")
            .With("clip", s => s.Clip, (s, v) => s.Clip = v)
            .With("volume", s => s.Volume, (s, v) => s.Volume = v)
            .With("pitch", s => s.Pitch, (s, v) => s.Pitch = v)
            .With("loops", s => s.Loops, (s, v) => s.Loops = v)
            .With("muted", s => s.IsMuted, (s, v) => s.IsMuted = v)
            .With("spatial", s => s.Spatial, (s, v) => s.Spatial = v);
}
