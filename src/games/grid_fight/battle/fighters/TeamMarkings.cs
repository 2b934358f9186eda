namespace Proj_serka.Fight;

/// <summary>
/// Says whose fighter it is: by his edge, his scarf and the mark below him. The player's are light and round, the
/// enemy's dark and jagged, so that it can be told without colours.
/// </summary>
static class TeamMarkings
{
    const string Scarf = "Scarf", Stand = "Stand", EnemyStand = "EnemyStand";
    const float EdgeWidth = 0.045f;

    static readonly Colour mine = Colour.Rgb(0x35B2FF), enemy = Colour.Rgb(0xC4122B);
    static readonly Material dull = new("solid") { Colour = Colour.Rgb(0x8C8C9C) };

    public static void Apply(SceneObject figure, CampType camp)
    {
        var colour = camp == CampType.Player ? mine : enemy;
        foreach (var mesh in figure.FindDescendant("Body")!.GetAllInDescendants<MeshRenderer>(inactiveToo: true))
            (mesh.EdgeWidth, mesh.EdgeColour) = (EdgeWidth, colour);
        foreach (var sign in (string[])[Scarf, Stand, EnemyStand]) figure.FindDescendant(sign)?.Get<Renderer>()?.Colour = colour;
        figure.FindDescendant(Stand)?.SetActive(camp == CampType.Player);
        figure.FindDescendant(EnemyStand)?.SetActive(camp == CampType.Enemy);
    }

    /// <summary>Who has fallen counts for nobody any more.</summary>
    public static void Remove(SceneObject figure)
    {
        foreach (var mesh in figure.FindDescendant("Body")!.GetAllInDescendants<MeshRenderer>(inactiveToo: true)) (mesh.EdgeWidth, mesh.Material) = (0, dull);
        figure.FindDescendant(Stand)?.SetActive(false);
        figure.FindDescendant(EnemyStand)?.SetActive(false);
    }
}
