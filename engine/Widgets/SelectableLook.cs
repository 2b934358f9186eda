namespace Engine;

/// <summary>Base class of components that show the state of the <see cref="Selectable"/> on the same object.</summary>
public abstract class SelectableLook : Component
{
    protected Selectable? Watched { get; private set; }

    protected override void OnEnabled()
    {
        Watched = Get<Selectable>();
        if (Watched != null) Watched.StateChanged += OnStateChanged;
        OnStateChanged();
    }

    protected override void OnDisabled()
    {
        if (Watched != null) Watched.StateChanged -= OnStateChanged;
    }

    /// <summary>Called when the component is enabled, and after each change of the widget's state.</summary>
    protected abstract void OnStateChanged();
}
