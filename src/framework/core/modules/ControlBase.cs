namespace GameFramework;

/// <summary>A control with one instance, which the next game finds again unless it clears it.</summary>
public abstract class ControlBase<T> where T : ControlBase<T>, new()
{
    protected static T? instance;

    static ControlBase() => App.Exited += () => instance = null;

    public static T I => instance ??= new();
}
