namespace CommonGameModule;

/// <summary>Says whether activities and statistics use the game servers. They don't.</summary>
public sealed class ActivityControl
{
    static ActivityControl? instance;

    static ActivityControl() => Game.Ended += () => instance = null;

    public static ActivityControl I => instance ??= new();

    public bool isUseServer { get; set; }
}
