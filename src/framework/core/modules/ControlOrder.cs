namespace GameFramework;

[KnownOutside("Games put their controls in order by it.")]
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;
}
