namespace Proj_rivo;

/// <summary>The plants and other decorations of the islands.</summary>
static class Plants
{
    const string Parent = "Woods";
    /// <summary>Minimum distance between the middle of a plant and the colliders of towers and obstacles, which are smaller than their models.</summary>
    const float Clearance = 0.15f;

    static readonly List<Collider> found = [];

    /// <summary>Hides the island's plants that would stand in a tower or an obstacle of the current level, such as a pond, and shows all others.</summary>
    public static void HideCoveredPlants(SceneObject island)
    {
        var layer = Constant.Layers.GetLayerID(Constant.Layers.GamePlayer1);
        foreach (var plant in island.Find(Parent)?.Children ?? [])
            plant.SetActive(Physics.FindCollidersTouchingSphere(plant.Position, Clearance, layer, found) == 0);
    }
}
