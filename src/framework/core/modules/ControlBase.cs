namespace GameFramework;

/// <summary>Base of controls with a single instance. The instance is kept when the game ends, unless the control sets it to null itself.</summary>
public abstract class ControlBase<T> where T : ControlBase<T>, new()
{
    protected static T? instance;

    static ControlBase() => App.Exited += () => instance = null;

    public static T I => instance ??= new();
}
