using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka;

public enum GuideStep { Start = 1, Purchase_UnMoveCharacter, Move_MoveCharacter, Purchase_MoveCharacter, Compound_MoveCharacter, End }

public static class GuideConst
{
    public static readonly Vector2 GuideArrowSize = new(72, 86);
    /// <summary>Cell to which the guide asks the player to drag a melee fighter.</summary>
    public static readonly GridCell GuideMoveEnd = new(0, 2);
    /// <summary>Seconds in which the finger slides along the arrow.</summary>
    public const float GuideAnimaTime = 1;
}

/// <summary>Guides a new player from the first fight to the first merge.</summary>
[ModelRegister(nameof(Proj_serka), Record = typeof(GuideData))]
public sealed class GuideManager : DataManagerBase
{
    /// <summary>
    /// Position of the guide's finger on a purchase button, relative to the centre and in multiples of the button's size. The finger is beside the price, which
    /// stays readable.
    /// </summary>
    static readonly Vector2 FingerPlace = new(0.64f, -0.2f);

    public static GuideManager Instance => DataManagerPool.Instance.GetModel<GuideManager>()!;

    public GuideData guideData { get; private set; } = new();

    public GuideStep CurrentGuideStep => IsGuideOver() ? GuideStep.End : (GuideStep)guideData.guideStep;
    public bool IsGuideOver() => guideData.guideStep >= (int)GuideStep.End;
    /// <summary>Whether the current step shows the player how to drag a fighter.</summary>
    public bool IsShowingDrag => CurrentGuideStep is GuideStep.Move_MoveCharacter or GuideStep.Compound_MoveCharacter;
    /// <summary>Whether the player has already been offered a supply of gold.</summary>
    public bool IsGuideSupply { get => guideData.isGuideSupply; set => guideData.isGuideSupply = value; }

    /// <summary>Returns whether the bag was already explained, and marks it as explained.</summary>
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
        MsgDispatcher.AddEventListener(GlobalEventType.GoldChanged, OnGoldChanged);
    }

    public override void UpdateDataCallBack(string json) => guideData = ReadRecordOrRenameFile<GuideData>(json) ?? new();
    public override void OnSave() => SaveLocalData(PlainJson.ConvertToJson(guideData));

    public override void OnRelease()
    {
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Create, OnCharacterCreate);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Compound, OnCharacterCompound);
        MsgDispatcher.RemoveEventListener(GlobalEventType.Character_Move, OnCharacterMove);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GoldChanged, OnGoldChanged);
    }

    /// <summary>Changes to a step of the guide. Saves all data at once, because the step must match the saved fighters and gold.</summary>
    void SetStepAndSave(GuideStep step)
    {
        if (guideData.guideStep == (int)step) return;
        guideData.guideStep = (int)step;
        LevelManager.SaveAll();
    }

    void OnCharacterCreate(object?[]? args)
    {
        if (!args.TryRead(out CharacterType type) || IsGuideOver()) return;
        if (type == CharacterType.MovableAttacker)
        {
            SetStepAndSave(GuideStep.Compound_MoveCharacter);
            CheckGuideGameUI();
        }
        else if (type == CharacterType.UnMovableAttacker)
        {
            SetStepAndSave(GuideStep.Move_MoveCharacter);
            if (FightControl.I.GetCharacterByGrid(GuideConst.GuideMoveEnd)?.CharacterConfig?.type == (int)CharacterType.MovableAttacker) OnCharacterMove(null);
            else CheckGuideGameUI();
        }
    }

    void OnCharacterMove(object?[]? args)
    {
        if (CurrentGuideStep != GuideStep.Move_MoveCharacter) return;
        SetStepAndSave(GuideStep.Purchase_MoveCharacter);
        if (GameUI.Current is not { } screen) return;
        screen.SetGuideFingerAnima(false);
        screen.BtnFightStart.Object.SetActive(true);
    }

    void OnCharacterCompound(object?[]? args)
    {
        if (IsGuideOver()) return;
        SetStepAndSave(GuideStep.End);
        CheckGuideGameUI();
    }

    /// <summary>Updates the guide when the gold changes. A player who couldn't afford the fighter that the guide asks for may now have enough.</summary>
    void OnGoldChanged(object?[]? args)
    {
        if (CurrentGuideStep is GuideStep.Purchase_UnMoveCharacter or GuideStep.Purchase_MoveCharacter && GameUI.Current?.BtnFightStart.Object.IsActive == true)
            CheckGuideGameUI();
    }

    public void FightOver()
    {
        if (CurrentGuideStep == GuideStep.Start) SetStepAndSave(GuideStep.Purchase_UnMoveCharacter);
    }

    /// <summary>Continues the guide when a level is ready.</summary>
    public void CheckGuide()
    {
        GiveAssassinType();
        if (!IsGuideOver()) CheckGuideGameUI();
    }

    /// <summary>Gives the player one assassin for free, as soon as assassins are unlocked and there is room for him.</summary>
    void GiveAssassinType()
    {
        if (guideData.isGiveAssassinType || !ProcessControl.I.IsReachAssassin() || FightManager.Instance.CheackPlayerCharacterFull()) return;
        guideData.isGiveAssassinType = true;
        FightManager.Instance.PurchasePlayerCharacter(FightConst.GetOriginalCharacterId(CharacterType.Assassin));
    }

    /// <summary>Shows only the elements of the play screen that the current step needs.</summary>
    public void CheckGuideGameUI()
    {
        if (GameUI.Current is not { } screen) return;
        if (CurrentGuideStep == GuideStep.Compound_MoveCharacter && !HasMergeableMeleeFighters()) SetStepAndSave(GuideStep.End);
        switch (CurrentGuideStep)
        {
            case GuideStep.Start:
                screen.ShowOnlyGoldOfferOfType(null);
                screen.SetGuideActive(false);
                break;
            case GuideStep.Purchase_UnMoveCharacter:
                ShowPurchaseStep(screen, CharacterType.UnMovableAttacker);
                break;
            case GuideStep.Move_MoveCharacter:
                screen.ShowOnlyGoldOfferOfType(null);
                screen.SetGuideFingerAnima(true);
                break;
            case GuideStep.Purchase_MoveCharacter:
                ShowPurchaseStep(screen, CharacterType.MovableAttacker);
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

    /// <summary>
    /// Asks the player to buy a fighter of this type. If he has too little gold, he can start a fight instead: hits bring gold, and the guide asks again in the
    /// next level.
    /// </summary>
    static void ShowPurchaseStep(GameUI screen, CharacterType type)
    {
        var canPay = LevelManager.Instance.CheckGold(FightManager.Instance.GetCharacterCost(type));
        screen.BtnFightStart.Object.SetActive(!canPay);
        screen.ShowOnlyGoldOfferOfType(canPay ? type : null);
        screen.SetGuideActive(canPay, GetGuideFingerPos(type == CharacterType.MovableAttacker ? screen.BtnAddMove_Gold : screen.BtnAddUnMove_Gold));
    }

    static Vector2 GetGuideFingerPos(RectTransform button) => GameDefine.WorldPosToUI(button) + FingerPlace * button.Size;

    /// <summary>Returns whether two melee fighters on the field can merge.</summary>
    static bool HasMergeableMeleeFighters() => FightManager.Instance.CharacterGridDatas.GroupBy(static data => data.characterId).Any(static equals =>
        equals.Count() > 1 && FightManager.HasMergeResult(equals.Key)
            && ConfigMgr.Instance.dicCharacter[equals.Key].type == (int)CharacterType.MovableAttacker);
}
