namespace Proj_serka;

/// <summary>Keeps an object from turning with its parent.</summary>
public sealed class HPAdapt : Component
{
    protected override void OnFrame() => Object.LocalAngles = -(Object.Parent?.WorldAngles ?? default);
}
