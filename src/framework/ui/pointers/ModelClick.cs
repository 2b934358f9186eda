namespace GameFramework;

/// <summary>Tells of presses on the collider of an object in the world, unless a widget lies above.</summary>
public class ModelClick : Component
{
    public event Action? unityEvent;
    /// <summary>Switched off, presses on widgets count too.</summary>
    public bool needCheck = true;

    protected override void OnFrame()
    {
        if (!Input.WasPointerPressed || Camera.Main is not { } camera) return;
        if (Physics.Raycast(camera.GetScreenRay(Input.PointerPosition), camera.Far, camera.Mask, out var hit) && hit.Object == Object) MouseDown();
    }

    public virtual void MouseDown()
    {
        if (!Utils.IsClickOnUI() || !NeedCheck()) unityEvent?.Invoke();
    }

    public virtual bool NeedCheck() => needCheck;
}
