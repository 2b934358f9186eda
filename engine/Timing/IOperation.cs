namespace Engine;

/// <summary>Something that takes a while; routines may yield it and go on when it is done.</summary>
public interface IOperation
{
    bool IsDone { get; }
}
