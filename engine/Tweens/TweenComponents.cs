/*
 * Registers Animator under the element name "animator" and ties each attribute name to a getter
 * and a setter, through which the attribute's value is read and written.
 */
namespace Engine;

sealed class TweenComponents : IComponentList
{
    public void AddComponentTypes() => ComponentTypes.Add<Animator>("animator")
        .With("motion", a => a.Motion, (a, v) => a.Motion = v)
        .With("clips", a => a.Own, (a, v) => a.Own = v)
        .With("plays", a => a.FirstClip, (a, v) => a.FirstClip = v)
        .With("speed", a => a.Speed, (a, v) => a.Speed = v)
        .With("unscaled", a => a.IsUnscaled, (a, v) => a.IsUnscaled = v)
        .With("scattered", a => a.IsScattered, (a, v) => a.IsScattered = v);
}
