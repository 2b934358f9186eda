/*
 * Marks a class with an order number, readable through reflection.
 */
namespace GameFramework;

[KnownOutside("For games that sort their controls.")]
[AttributeUsage(AttributeTargets.Class)]
public sealed class ControlOrder(int order) : Attribute
{
    public int Order { get; } = order;
}
