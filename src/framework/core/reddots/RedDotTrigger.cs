namespace GameFramework;

/// <summary>Marks a class as the trigger for one type of red dot in a game.</summary>
[KnownOutside("For games that show red dots.")]
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class RedDotTrigger(string gameName, int redDotType) : Attribute
{
    public string GameName { get; } = gameName;
    public int RedDotType { get; } = redDotType;
}
