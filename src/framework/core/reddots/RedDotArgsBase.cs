namespace GameFramework;

/// <summary>Base of the arguments that a game passes to its red-dot triggers when it notifies them of a change.</summary>
[KnownOutside("For games that show red dots.")]
public class RedDotArgsBase;
