namespace Engine;

/// <summary>Makes a canvas receive presses. Without this component its widgets ignore them.</summary>
public sealed class HitTester : Component
{
}
