namespace GameFramework;

/// <summary>The framework was used wrongly.</summary>
public class GameFrameworkException : Exception
{
    public GameFrameworkException() { }
    public GameFrameworkException(string message) : base(message) { }
    public GameFrameworkException(string message, Exception inner) : base(message, inner) { }
}
