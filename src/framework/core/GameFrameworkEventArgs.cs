namespace GameFramework;

/// <summary>Event arguments that are reused.</summary>
public abstract class GameFrameworkEventArgs : EventArgs
{
    public abstract void Clear();
}
