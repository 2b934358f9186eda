namespace Proj_serka;

public enum GuideStep { Start = 1, Purchase_UnMoveCharacter, Move_MoveCharacter, Purchase_MoveCharacter, Compound_MoveCharacter, End }

public static class GuideConst
{
    public static readonly Vector2 GuideArrowSize = new(72, 86);
    /// <summary>Where the guide wants a melee fighter.</summary>
    public static readonly GridCell GuideMoveEnd = new(0, 2);
    /// <summary>Seconds in which the finger slides along the arrow.</summary>
    public const float GuideAnimaTime = 1;
}

/// <summary>Leads a new player from the first fight to the first merge.</summary>
[ModelRegister(nameof(Proj_serka))]
public sealed class GuideManager : DataManagerBase
{
    public static GuideManager Instance => DataManagerPool.Instance.GetModel<GuideManager>()!;

    public GuideData guideData { get; private set; } = new();

    public GuideStep CurrentGuideStep => default;
    public bool IsGuideOver() => default;
    /// <summary>A supply has been shown.</summary>
    public bool IsGuideSupply { get => guideData.isGuideSupply; set => guideData.isGuideSupply = value; }
    /// <summary>Whether the bag was explained before; from now on it was.</summary>
    public bool GuideBag() => default;

    public override void OnInit() { }
    public override void OnSave() { }
    public override void OnRelease() { }

    public void CheckGuide() { }
    public void CheckGuideGameUI() { }
    public void FightOver() { }
}
