namespace Proj_serka.Fight;

/// <summary>
/// Shows the camp of a fighter by the colour of his outline and scarf, and by a mark on the ground. The player's marks are light and round, the enemy's dark
/// and jagged, so that players who can't distinguish the colours recognise them, too.
/// </summary>
static class TeamMarkings
{
    const string Scarf = "Scarf", Stand = "Stand", EnemyStand = "EnemyStand";
    const float EdgeWidth = 0.045f;

    static readonly Colour mine = Colour.FromRgb(0x35B2FF), enemy = Colour.FromRgb(0xC4122B);
    static readonly Material dull = new("solid") { Colour = Colour.FromRgb(0x8C8C9C) };

    public static void ApplyTeamColour(SceneObject figure, CampType camp)
    {
        var colour = camp == CampType.Player ? mine : enemy;
        foreach (var mesh in figure.FindDescendant("Body")!.GetAllInBranch<MeshRenderer>(inactiveToo: true))
            (mesh.EdgeWidth, mesh.EdgeColour) = (EdgeWidth, colour);
        foreach (var sign in (string[])[Scarf, Stand, EnemyStand]) figure.FindDescendant(sign)?.Get<Renderer>()?.Colour = colour;
        figure.FindDescendant(Stand)?.SetActive(camp == CampType.Player);
        figure.FindDescendant(EnemyStand)?.SetActive(camp == CampType.Enemy);
    }

    /// <summary>Removes the marks of a fallen fighter and greys him out.</summary>
    public static void Remove(SceneObject figure)
    {
        foreach (var mesh in figure.FindDescendant("Body")!.GetAllInBranch<MeshRenderer>(inactiveToo: true)) (mesh.EdgeWidth, mesh.Material) = (0, dull);
        figure.FindDescendant(Stand)?.SetActive(false);
        figure.FindDescendant(EnemyStand)?.SetActive(false);
    }
}
