namespace Engine;

public sealed partial class SceneObject
{
    /// <summary>
    /// Returns a copy of this object and its descendants, with the current values of their components' attributes. References within
    /// the branch point to the copies. Event listeners aren't copied.
    /// </summary>
    public SceneObject Clone(SceneObject? parent = null, bool active = true) => new BranchCopy().CopyBranch(this, parent, active);
}
