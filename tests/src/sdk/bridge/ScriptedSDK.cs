namespace Tests.Sdk.Bridge;

/// <summary>A native SDK that answers what a test tells it, and remembers what it was asked.</summary>
sealed class ScriptedSDK : Dictionary<string, object?>, INativeSDK
{
    public List<string> Calls { get; } = [];

    public object? Call(string className, string method, object?[] args)
    {
        Calls.Add($"{method}({string.Join(", ", args)})");
        return this.GetValueOrDefault(method) is Exception failure ? throw failure : this.GetValueOrDefault(method);
    }
}
