namespace GameFramework;

/// <summary>Thrown when the framework is used incorrectly, for example with an invalid argument.</summary>
public class GameFrameworkException : Exception
{
    public GameFrameworkException() { }
    public GameFrameworkException(string message) : base(message) { }
    public GameFrameworkException(string message, Exception inner) : base(message, inner) { }
}
