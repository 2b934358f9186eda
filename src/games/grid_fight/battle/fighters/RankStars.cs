/*
 * Builds a centred row of stars under one root, which is then moved, shown and destroyed as a
 * whole.
 */
namespace Proj_serka.Fight;

/// <summary>The stars above a fighter's head.</summary>
sealed class RankStars
{
    public const string Template = "objStars";
    const float Step = 0.25f, Width = 1.1f;

    readonly SceneObject root = LevelControl.I.Models.Create(Template)!;

    public RankStars(int count)
    {
        var first = root.Children[0];
        // Up to 4 stars stand 0.25 apart; more are squeezed, for example 5 stars to 1.1 / 5 =
        // 0.22.
        var step = MathF.Min(Step, Width / count);
        // The template's own star is the first, so 3 stars need 2 clones and stand at -0.25, 0 and
        // 0.25.
        for (var i = 0; i < count; i++)
            (i == 0 ? first : first.Clone(root)).LocalPosition = new((i - (count - 1) / 2f) * step, 0, 0);
        root.SetActive(true);
    }

    public void Place(Vector3 position, Quaternion rotation, float size) =>
        (root.Position, root.Rotation, root.LocalScale) = (position, rotation, new(size));

    public bool IsShown { set => root.SetActive(value); }

    public void Destroy() => root.Destroy();
}
