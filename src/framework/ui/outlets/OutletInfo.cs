namespace GameFramework;

/// <summary>One named part of a template.</summary>
public sealed class OutletInfo
{
    public string Name = "";
    /// <summary>What the part is meant to be; for tools.</summary>
    public string ComponentType = "";
    /// <summary>Only an object is bound; anything else is as good as nothing.</summary>
    public object? Object;
}
