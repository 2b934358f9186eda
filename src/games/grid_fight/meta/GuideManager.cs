using Proj_serka.Battle;
using Proj_serka.Fight;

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
[ModelRegister(nameof(Proj_serka), Record = typeof(GuideData))]
public sealed class GuideManager : DataManagerBase
{
    /// <summary>From the middle of a button to where the finger presses it, in parts of its size: beside the price.</summary>
    static readonly Vector2 FingerPlace = new(0.64f, -0.2f);

    static readonly string GoldMessage = CommonGameModule.GameStatisticsExpansion.MessageKey(StatisticsEvent.GoldNumber);

    public static GuideManager Instance => DataManagerPool.Instance.GetModel<GuideManager>()!;

    public GuideData guideData { get; private set; } = new();

    public GuideStep CurrentGuideStep => IsGuideOver() ? GuideStep.End : (GuideStep)guideData.guideStep;
    public bool IsGuideOver() => guideData.guideStep >= (int)GuideStep.End;
    /// <summary>The hand is needed on the field.</summary>
    public bool IsShowingDrag => CurrentGuideStep is GuideStep.Move_MoveCharacter or GuideStep.Compound_MoveCharacter;
    /// <summary>A supply has been shown.</summary>
    public bool IsGuideSupply { get => guideData.isGuideSupply; set => guideData.isGuideSupply = value; }

    /// <summary>Whether the bag was explained before; from now on it was.</summary>
    public bool GuideBag()
    {
        var wasExplained = guideData.isGuideBag;
        guideData.isGuideBag = true;
        return wasExplained;
    }

    public override void OnInit()
    {
        UpdateDataCallBack(ReadLocalData());
        MsgDispatcher.AddEventListener(GlobalEventType.Character_Create, OnCharacterCreate);
        MsgDispatcher.AddEventListener(GlobalEventType.Character_Compound, OnCharacterCompound);
        MsgDispatcher.AddEventListener(GlobalEventType.Character_Move, OnCharacterMove);
        MsgDispatcher.AddEventListener(GoldMessage, OnGold);
    }

    internal override string LeadingKey => nameof(LevelManager);
    public override void UpdateDataCallBack(string json) => guideData = ReadRecord<GuideData>(json) ?? new();
    public override void OnSave() => SaveLocalData(PlainJson.Write(guideData));

    public override void OnRelease()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Create, OnCharacterCreate);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Compound, OnCharacterCompound);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Move, OnCharacterMove);
        MsgDispatcher.RemoveEventListener(GoldMessage, OnGold);
    }

    /// <summary>Saved with the fighters and the gold that belong to the step.</summary>
    void GoTo(GuideStep step)
    {
        if (guideData.guideStep == (int)step) return;
        guideData.guideStep = (int)step;
        FightManager.SaveAll();
    }

    void OnCharacterCreate(object?[]? args)
    {
        if (!args.TryRead(out CharacterType type) || IsGuideOver()) return;
        if (type == CharacterType.MovableAttacker)
        {
            GoTo(GuideStep.Compound_MoveCharacter);
            CheckGuideGameUI();
        }
        else if (type == CharacterType.UnMovableAttacker)
        {
            GoTo(GuideStep.Move_MoveCharacter);
            if (FightControl.I.GetCharacterByGrid(GuideConst.GuideMoveEnd)?.CharacterConfig?.type == (int)CharacterType.MovableAttacker) OnCharacterMove(null);
            else CheckGuideGameUI();
        }
    }

    void OnCharacterMove(object?[]? args)
    {
        if (CurrentGuideStep != GuideStep.Move_MoveCharacter) return;
        GoTo(GuideStep.Purchase_MoveCharacter);
        if (PlayScreen is not { } screen) return;
        screen.SetGuideFingerAnima(false);
        screen.BtnFightStart.Object.SetActive(true);
    }

    void OnCharacterCompound(object?[]? args)
    {
        if (IsGuideOver()) return;
        GoTo(GuideStep.End);
        CheckGuideGameUI();
    }

    /// <summary>Who couldn't pay until now, and fights on instead, may have taken a supply.</summary>
    void OnGold(object?[]? args)
    {
        if (CurrentGuideStep is GuideStep.Purchase_UnMoveCharacter or GuideStep.Purchase_MoveCharacter && PlayScreen?.BtnFightStart.Object.IsActive == true)
            CheckGuideGameUI();
    }

    public void FightOver()
    {
        if (CurrentGuideStep == GuideStep.Start) GoTo(GuideStep.Purchase_UnMoveCharacter);
    }

    /// <summary>A level is ready.</summary>
    public void CheckGuide()
    {
        GiveAssassinType();
        if (!IsGuideOver()) CheckGuideGameUI();
    }

    /// <summary>One assassin is a present, as soon as there is room for him.</summary>
    void GiveAssassinType()
    {
        if (guideData.isGiveAssassinType || !ProcessControl.I.IsReachAssassin() || FightManager.Instance.CheackPlayerCharacterFull()) return;
        guideData.isGiveAssassinType = true;
        FightManager.Instance.PurchasePlayerCharacter(FightConst.GetOriginalCharacterId(CharacterType.Assassin));
    }

    static GameUI? PlayScreen => GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>() is { gameObject: not null } screen ? screen : null;

    /// <summary>Leaves on the play screen what the step needs.</summary>
    public void CheckGuideGameUI()
    {
        if (PlayScreen is not { } screen) return;
        if (CurrentGuideStep == GuideStep.Compound_MoveCharacter && !HasEqualFighters()) GoTo(GuideStep.End);
        switch (CurrentGuideStep)
        {
            case GuideStep.Start:
                screen.ShowOnlyOffer(null);
                screen.SetGuideActive(false);
                break;
            case GuideStep.Purchase_UnMoveCharacter:
                AskToBuy(screen, CharacterType.UnMovableAttacker);
                break;
            case GuideStep.Move_MoveCharacter:
                screen.ShowOnlyOffer(null);
                screen.SetGuideFingerAnima(true);
                break;
            case GuideStep.Purchase_MoveCharacter:
                AskToBuy(screen, CharacterType.MovableAttacker);
                break;
            case GuideStep.Compound_MoveCharacter:
                screen.BtnFightStart.Object.SetActive(false);
                screen.SetGuideFingerAnima(true);
                break;
            case GuideStep.End:
                screen.BtnFightStart.Object.SetActive(true);
                screen.SetGuideFingerAnima(false);
                break;
        }
    }

    /// <summary>Who can't pay fights on: hits bring gold, and the next level asks again.</summary>
    static void AskToBuy(GameUI screen, CharacterType type)
    {
        var canPay = LevelManager.Instance.CheckGold(FightManager.Instance.GetCharacterCost(type));
        screen.BtnFightStart.Object.SetActive(!canPay);
        screen.ShowOnlyOffer(canPay ? type : null);
        screen.SetGuideActive(canPay, GetGuideFingerPos(type == CharacterType.MovableAttacker ? screen.BtnAddMove_Gold : screen.BtnAddUnMove_Gold));
    }

    static Vector2 GetGuideFingerPos(RectTransform button) => GameDefine.WorldPosToUI(button) + FingerPlace * button.Size;

    /// <summary>Two melee fighters on the field that can become one.</summary>
    static bool HasEqualFighters()
    {
        var rows = ConfigMgr.Instance.dicCharacter;
        return FightManager.Instance.CharacterGridDatas.GroupBy(static data => data.characterId).Any(equals =>
            equals.Count() > 1 && rows.TryGetValue(equals.Key, out var row) && row.type == (int)CharacterType.MovableAttacker
                && rows.ContainsKey(row.compoundId));
    }
}
