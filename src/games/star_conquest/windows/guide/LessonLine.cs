namespace Proj_rivo.Guide;

/// <summary>The line between two towers that the player draws or cuts in a lesson.</summary>
sealed class LessonLine(StarEntity fromTower, StarEntity toTower)
{
    readonly List<StarEntity> hiddenTowers = [];

    /// <summary>Whether soldiers are sent along the line, in either direction.</summary>
    public bool IsOpen => SendsSoldiers(fromTower, toTower) || SendsSoldiers(toTower, fromTower);
    /// <summary>Whether an enemy has taken one of the towers, so that the player can't do what the lesson asks for.</summary>
    public bool IsLost => !fromTower.IsPlayers || toTower.IsComputers;
    /// <summary>Whether the player's soldiers have filled one of the towers. It can be either one, because he may draw the line in both directions.</summary>
    public bool HasFullTower => fromTower.IsPlayers && toTower.IsPlayers && (fromTower.IsMaxScore || toTower.IsMaxScore);
    /// <summary>Whether the player has taken every tower that isn't hidden.</summary>
    public bool AreVisibleTowersTaken => LevelControl.I.Stars.Except(hiddenTowers).All(static star => star.IsPlayers);

    /// <summary>The positions of both towers in the UI.</summary>
    public (Vector3 From, Vector3 To) UiEnds => (GuideHand.GetUiPosition(fromTower), GuideHand.GetUiPosition(toTower));

    /// <summary>Returns the towers to which a line from this one is possible, the nearest first.</summary>
    public static IEnumerable<StarEntity> GetNeighbours(StarEntity star) =>
        WayLineControl.I.GetStarAllLine(star.IndexID).Select(line => line.GetOtherStarEntity(star)).OfType<StarEntity>();

    static bool SendsSoldiers(StarEntity from, StarEntity to) => WayLineControl.I.GetAllStartStarEntity(from).Contains(to);

    public void Open() => WayLineControl.I.AITryConnectLine(fromTower, toTower);

    /// <summary>Hides the neighbours of both towers, so that the player can draw no other line.</summary>
    public void HideOtherTowers()
    {
        hiddenTowers.AddRange(GetNeighbours(fromTower).Union(GetNeighbours(toTower)).Except([fromTower, toTower]));
        foreach (var star in hiddenTowers) (star as Tower)?.SetVisible(false);
    }

    public void ShowOtherTowers()
    {
        // If the level was left, its towers are inactive and must stay hidden.
        foreach (var star in hiddenTowers)
            if (star is Tower { IsActive: true } tower) tower.SetVisible(true);
        hiddenTowers.Clear();
    }
}
