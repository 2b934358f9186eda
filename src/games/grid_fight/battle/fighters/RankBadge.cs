namespace Proj_serka.Fight;

/// <summary>A star with the number of stars, at a fighter's feet while he is arranged.</summary>
sealed class RankBadge(CharacterConfig row)
{
    /// <summary>From the middle of his feet, in the world and on the screen.</summary>
    static readonly Vector3 beside = new(0.4f, 0, 0);
    static readonly Vector2 above = new(0, 12);
    /// <summary>Its size for a fighter at a distance of 1. Far away it shrinks less than he does, so that it can be read.</summary>
    const float Size = 3.3f;

    readonly RectTransform? label = LevelControl.I.characterInfoUI?.GetRank(row.stars);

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
