namespace Proj_serka;

/// <summary>Keeps an object upright when its parent turns.</summary>
[KnownOutside("For templates of other games.")]
public sealed class HPAdapt : Component
{
    protected override void OnFrame() => Object.LocalAngles = -(Object.Parent?.WorldAngles ?? default);
}
