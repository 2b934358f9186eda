namespace GameFramework;

/// <summary>A cell of a list, or a part of a window that has its own logic. The window creates, refreshes and disposes of it.</summary>
public abstract class BaseItem : UIObject
{
    /// <summary>Copies a template object, which may be inactive, and binds this item to the copy.</summary>
    public void Instantiate(SceneObject template, SceneObject parent) => initGameObject(template.Clone(parent, active: false));
    public void Instantiate(IUIoutlet template, SceneObject parent) => Instantiate(template.MgameObject, parent);

    /// <summary>Binds this item to an existing object.</summary>
    [KnownOutside] public void InstantiateNoNewItem(SceneObject target) => initGameObject(target);

    /// <summary>Updates the item's widgets from its data.</summary>
    public virtual void Refresh() { }

    public override void Dispose()
    {
        gameObject?.Destroy();
        base.Dispose();
    }
}
