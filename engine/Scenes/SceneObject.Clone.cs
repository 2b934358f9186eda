namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// A copy of this branch with the attributes of its components as they are now. References inside the
    /// branch point into the copy; listeners stay behind.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null, bool active = true) => new BranchCopy().Make(this, parent, active);
}
