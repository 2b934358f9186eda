namespace GameFramework;

/// <summary>The activity that a player has entered: what names it, and how far it is.</summary>
[KnownOutside]
public sealed class Activity
{
    public string? TextA, TextB, TextC;
    public int ProgressA, ProgressB;
}
