using System.Numerics;
using Proj_rivo;

namespace Balancing.Star;

/// <summary>The area that a tower or boss covers on the screen: its silhouette, and the plate with its number, given by two corners.</summary>
sealed record TowerOutline(StarEntity Star, Silhouette Body, Vector2 PlateMin, Vector2 PlateMax)
{
    /// <summary>Returns the outlines of all towers in the running level. Resizes each tower to the grade that <paramref name="getGrade"/> returns.</summary>
    public static List<TowerOutline> GetAll(Func<Tower, int> getGrade)
    {
        var outlines = new List<TowerOutline>();
        foreach (var star in LevelControl.I.StarEntityList)
        {
            if (!star.IsActive) continue;
            if (star is Tower tower) Resize(tower, getGrade(tower));
            var plate = (star as Tower)?.StarCanva?.CanvaUI?.Find("Pill")?.RectTransform;
            outlines.Add(new(star, new(star.StarObj!), GetCorner(plate, plate?.Min), GetCorner(plate, plate?.Max)));
        }
        return outlines;
    }

    /// <summary>Resets all towers to the size that matches their number of troops.</summary>
    public static void RestoreSizes()
    {
        foreach (var tower in LevelControl.I.towerDic.Values) Resize(tower, GetGradeNow(tower));
    }

    public static int GetGradeNow(Tower tower) => StarEntity.GetGrade(tower.ScoreNum);

    /// <summary>Whether this tower is drawn in front of an object at this position.</summary>
    public bool IsBefore(Vector3 position) => Star.StartPos.Z < position.Z;

    public bool HasPlateAt(int pixel) => IsInPlate(pixel % Silhouette.Width, pixel / Silhouette.Width);

    /// <summary>Returns the share of this tower's number plate that overlaps the body of another tower.</summary>
    public float GetPlateShareOn(Silhouette body)
    {
        var (all, covered) = (0, 0);
        for (var y = Math.Max(0, (int)PlateMin.Y); y < Math.Min(Silhouette.Height, PlateMax.Y); y++)
            for (var x = Math.Max(0, (int)PlateMin.X); x < Math.Min(Silhouette.Width, PlateMax.X); x++)
            {
                all++;
                if (body.Contains(y * Silhouette.Width + x)) covered++;
            }
        return all == 0 ? 0 : (float)covered / all;
    }

    bool IsInPlate(int x, int y) => x >= (int)PlateMin.X && x < PlateMax.X && y >= (int)PlateMin.Y && y < PlateMax.Y;

    static void Resize(Tower tower, int grade)
    {
        tower.StarObj!.Get<TowerBase>()!.RefreshTowerGrade(grade);
        tower.StarCanva?.SetPos(grade);
    }

    static Vector2 GetCorner(RectTransform? plate, Vector2? corner) =>
        plate == null ? default : Silhouette.ToPixels(plate.ToScreen(corner!.Value, GameModule.UI.UICamera));
}
