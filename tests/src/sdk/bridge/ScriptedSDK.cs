namespace Tests.Sdk.Bridge;

/// <summary>A native SDK for tests. It returns the results that the test has set, and records all calls.</summary>
sealed class ScriptedSDK : Dictionary<string, object?>, INativeSDK
{
    public List<string> Calls { get; } = [];

    public object? Call(string className, string method, object?[] args)
    {
        Calls.Add($"{method}({string.Join(", ", args)})");
        return this.GetValueOrDefault(method) is Exception failure ? throw failure : this.GetValueOrDefault(method);
    }
}
