namespace GameFramework;

/// <summary>The activity that the player has entered: three texts that identify it, and two numbers for its progress.</summary>
[KnownOutside]
public sealed class Activity
{
    public string? TextA, TextB, TextC;
    public int ProgressA, ProgressB;
}
