namespace Engine;

/// <summary>An operation that takes more than one frame. Routines can wait for it with "yield return".</summary>
public interface IOperation
{
    bool IsDone { get; }
}
