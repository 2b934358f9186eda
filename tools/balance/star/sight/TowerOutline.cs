using System.Numerics;
using Proj_rivo;

namespace Balancing.Star;

/// <summary>The area that a tower or boss covers on the screen: its silhouette, and the plate with its number, given by two corners.</summary>
sealed record TowerOutline(StarEntity Star, Silhouette Body, Vector2 PlateMin, Vector2 PlateMax)
{
    /// <summary>Returns the outlines of all towers in the running level. Resizes each tower to the grade that <paramref name="getGrade"/> returns.</summary>
    public static List<TowerOutline> SetTowerGradesAndGetOutlines(Func<Tower, int> getGrade)
    {
        var outlines = new List<TowerOutline>();
        foreach (var star in LevelControl.I.Stars)
        {
            if (star is Tower tower) ResizeTower(tower, getGrade(tower));
            var plate = (star as Tower)?.StarCanva?.CanvaUI?.Find("Pill")?.RectTransform;
            outlines.Add(new(star, new(star.StarObj!), GetPlateCorner(plate, plate?.Min), GetPlateCorner(plate, plate?.Max)));
        }
        return outlines;
    }

    /// <summary>Resets all towers to the size that matches their number of troops.</summary>
    public static void ResetTowerSizes()
    {
        foreach (var tower in LevelControl.I.towerDic.Values) ResizeTower(tower, GetGradeForCurrentTroops(tower));
    }

    public static int GetGradeForCurrentTroops(Tower tower) => StarEntity.GetGradeForTroops(tower.ScoreNum);

    /// <summary>Whether this tower is drawn in front of an object at this position.</summary>
    public bool IsInFrontOf(Vector3 position) => Star.StartPos.Z < position.Z;

    public bool HasPlateAt(int pixel) => IsInPlate(pixel % Silhouette.Width, pixel / Silhouette.Width);

    /// <summary>Returns the share of this tower's number plate that overlaps the body of another tower.</summary>
    public float GetPlateOverlap(Silhouette body)
    {
        var (all, covered) = (0, 0);
        for (var y = Math.Max(0, (int)PlateMin.Y); y < Math.Min(Silhouette.Height, PlateMax.Y); y++)
            for (var x = Math.Max(0, (int)PlateMin.X); x < Math.Min(Silhouette.Width, PlateMax.X); x++)
            {
                all++;
                if (body.ContainsPixel(y * Silhouette.Width + x)) covered++;
            }
        return all == 0 ? 0 : (float)covered / all;
    }

    bool IsInPlate(int x, int y) => x >= (int)PlateMin.X && x < PlateMax.X && y >= (int)PlateMin.Y && y < PlateMax.Y;

    static void ResizeTower(Tower tower, int grade)
    {
        tower.StarObj!.Get<TowerBase>()!.RefreshTowerGrade(grade);
        tower.StarCanva?.SetPos(grade);
    }

    static Vector2 GetPlateCorner(RectTransform? plate, Vector2? corner) =>
        plate == null ? default : Silhouette.ToPixels(plate.ToScreen(corner!.Value, GameModule.UI.UICamera));
}
