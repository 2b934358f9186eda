namespace Balancing.Star;

/// <summary>Finds towers that hide each other, and numbers that can't be read.</summary>
static class TowerSight
{
    const int Small = 0, Large = 2;
    /// <summary>Maximum share of a number plate that may overlap another tower while both are small.</summary>
    const float Touch = 0.02f;

    /// <summary>
    /// Returns a description of each flaw. Small towers may hide a tenth of another tower, large ones a fifth. Only large towers may be overlapped by a
    /// number plate.
    /// </summary>
    public static IEnumerable<string> FindHardToSeeTowers() =>
        [.. FindHardToSeeTowers("small", Small, 0.1f, Touch), .. FindHardToSeeTowers("large", Large, 0.2f, 0.2f)];

    static IEnumerable<string> FindHardToSeeTowers(string size, int grade, float mostHidden, float mostCovered)
    {
        var towers = TowerOutline.SetTowerGradesAndGetOutlines(_ => grade);
        foreach (var tower in towers)
        {
            foreach (var other in towers)
            {
                if (other == tower) continue;
                if (other.IsInFrontOf(tower.Star.StartPos) && tower.Body.GetShareOfPixels(other.Body.ContainsPixel) is var hidden && hidden > mostHidden)
                    yield return $"{size}, {other.Star.IndexID} hides {hidden:P0} of {tower.Star.IndexID}";
                if (tower.GetPlateOverlap(other.Body) is var covered && covered > mostCovered)
                    yield return $"{size}, the plate of {tower.Star.IndexID} lies with {covered:P0} on {other.Star.IndexID}";
            }
            if (tower.PlateMin.X < 0 || tower.PlateMax.X > Silhouette.Width) yield return $"{size}, the plate of {tower.Star.IndexID} leaves the screen";
        }
    }
}
