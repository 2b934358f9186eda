namespace GameFramework;

/// <summary>Raises an event when the collider of an object in the world is pressed, unless a widget covers it there.</summary>
public class ModelClick : Component
{
    public event Action? unityEvent;
    /// <summary>Whether presses on widgets in front of the object are ignored.</summary>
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
