namespace GameFramework;

/// <summary>Registers a data manager for a game, and sets whether its record belongs to the logged-in user.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ModelRegister(string gameName, bool autoSyn = true) : Attribute
{
    public string GameName { get; } = gameName;
    public bool AutoSyn { get; } = autoSyn;
    /// <summary>The type of the saved record. A text that can't be read as this type counts as damaged. If it is null, every JSON object is valid.</summary>
    public Type? Record { get; set; }
}
