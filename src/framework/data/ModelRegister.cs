namespace GameFramework;

/// <summary>Tells whose progress a data manager keeps, and whether it belongs to the login user.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ModelRegister(string gameName, bool autoSyn = true) : Attribute
{
    public string GameName { get; } = gameName;
    public bool AutoSyn { get; } = autoSyn;
    /// <summary>The class of what is saved. A text that doesn't fit it is damaged, from wherever it comes; without one any JSON object fits.</summary>
    public Type? Record { get; set; }
}
