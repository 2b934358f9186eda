namespace Engine;

/// <summary>Lets a canvas take presses.</summary>
public sealed class HitTester : Component
{
}
