namespace GameFramework;

/// <summary>What a game tells its triggers with a notification.</summary>
[KnownOutside("For games that show red dots.")]
public class RedDotArgsBase;
