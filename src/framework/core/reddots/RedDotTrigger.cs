namespace GameFramework;

/// <summary>Marks the class that decides when the red dots of one type are visible in a game.</summary>
[KnownOutside("For games that show red dots.")]
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class RedDotTrigger(string gameName, int redDotType) : Attribute
{
    public string GameName { get; } = gameName;
    public int RedDotType { get; } = redDotType;
}
