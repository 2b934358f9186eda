namespace Proj_serka.Fight;

/// <summary>Badge with a fighter's number of stars, shown at his feet before the fight.</summary>
sealed class RankBadge(CharacterConfig row)
{
    /// <summary>Offset of the badge from the fighter's feet: `beside` in world units, `above` in units of the UI.</summary>
    static readonly Vector3 beside = new(0.4f, 0, 0);
    static readonly Vector2 above = new(0, 12);
    /// <summary>
    /// Scale of the badge at a distance of 1 from the camera. Farther away the badge shrinks less than the fighter, so that it stays readable.
    /// </summary>
    const float Size = 3.3f;

    readonly RectTransform? label = LevelControl.I.characterInfoUI?.CreateRankBadge(row.stars);

    public void Show(bool isShown, Vector3 feet)
    {
        if (label is not { IsAlive: true }) return;
        label.Object.SetActive(isShown);
        if (!isShown) return;
        label.AnchoredPosition = GameDefine.WorldPosToUI(feet + beside) + above;
        label.Object.LocalScale = new(Size / MathF.Sqrt(LevelControl.I.LevelCamera.WorldToScreen(feet).Z));
    }

    public void Destroy() => label?.Object.Destroy();
}
