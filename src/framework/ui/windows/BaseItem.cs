namespace GameFramework;

/// <summary>
/// A cell of a list, or a part of a window with a life of its own. The window makes it, refreshes it and
/// disposes of it.
/// </summary>
public abstract class BaseItem : UIObject
{
    /// <summary>Binds a copy of a pattern, which may be switched off.</summary>
    public void Instantiate(SceneObject template, SceneObject parent) => initGameObject(template.Clone(parent, active: false));
    public void Instantiate(IUIoutlet template, SceneObject parent) => Instantiate(template.MgameObject, parent);

    /// <summary>Binds an object that is there already.</summary>
    [KnownOutside] public void InstantiateNoNewItem(SceneObject target) => initGameObject(target);

    /// <summary>Shows the item's data.</summary>
    public virtual void Refresh() { }

    public override void Dispose()
    {
        gameObject?.Destroy();
        base.Dispose();
    }
}
