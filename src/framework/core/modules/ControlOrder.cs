namespace GameFramework;

[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;
}
