using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>Decides what a drop does to a fighter who comes from the bag, or who is dropped into it.</summary>
public sealed class BagControl : ControlBase<BagControl>, IControl
{
    const string LastOneTip = "Tip.Bag.Last", NoRoomTip = "Tip.Bag.NoRoom";

    /// <summary>Whether the key P opens the explanation of the bag: from the first drag while the bag is open until the next fight.</summary>
    public bool ActiveUpdate { get; set; }
    public bool IsOpenBag { get; set; }
    /// <summary>Height of the bag's upper edge on the play screen. The pointer is over the bag if it is below this edge.</summary>
    public float BagBorderY { get; set; }
    public bool IsPointerOverOpenBag => IsOpenBag && GameDefine.ScreenPointToLocalUI(Input.PointerPosition).Y < BagBorderY;

    static LevelManager Bag => LevelManager.Instance;
    static GameUI PlayScreen => GameUI.Current!;

    public void OnInit() => MsgDispatcher.AddEventListener(GlobalEventType.Fight_Start, OnFightStart);

    public void Updata(float elapse, float realElapse)
    {
        if (ActiveUpdate && Input.WasKeyPressedThisFrame(Key.P)) GameModule.UI.Show<Guide.BagGuideUI>();
    }

    public void OnDispose()
    {
        ActiveUpdate = false;
        instance = null;
        MsgDispatcher.RemoveEventListener(GlobalEventType.Fight_Start, OnFightStart);
    }

    void OnFightStart(object?[]? args) => ActiveUpdate = false;

    public void Bag_StartMove(BagCharacterData data)
    {
        ActiveUpdate = true;
        PlayScreen.SetDragItemData(data);
    }

    public void Bag_EndMove(BagCharacterData data)
    {
        if (data.isInBag) FinishDragFromBag(data);
        else FinishDragFromGrid(data);
    }

    void FinishDragFromBag(BagCharacterData data)
    {
        var cell = FightControl.TryFindGroundUnderPointer(out var point) ? LevelControl.I.GetGridIndexByPos(point) : FightConst.GridTouched_Empty;
        if (cell != FightConst.GridTouched_Empty && !FightControl.I.Merge.IsCellLocked(cell))
        {
            var occupant = FightControl.I.GetCharacterByGrid(cell);
            if (occupant?.CharacterConfig.id == data.characterId && FightManager.HasMergeResult(data.characterId))
            {
                Bag.BagToCharacter_Compound(data.index, occupant);
                return;
            }
            FightControl.I.Merge.FinishIfInCell(cell);
            if (occupant == null) Bag.BagToCharacter_Add(data.index, cell);
            else Bag.CharactetToBag_Exchange(data.index, occupant);
            FightControl.I.GetCharacterByGrid(cell)?.PlayLanding();
            return;
        }
        var slot = PlayScreen.GetBagItemIndexByUIRaycast();
        if (slot != data.index && CanMergeIntoSlot(data, slot))
        {
            Bag.BagToBag_Compound(data.index, slot);
            // Removing the fighter from his slot has moved up all slots after it.
            ShowArrivalInSlot(slot > data.index ? slot - 1 : slot, AudioDefine.c_compound);
            return;
        }
        PlayScreen.RecoverBagItem();
        MsgDispatcher.SendMessage(GlobalEventType.Input_MouseUp);
    }

    void FinishDragFromGrid(BagCharacterData data)
    {
        if (FightControl.I.GetCharacter(data.characterObject) is not { } character) return;
        if (RefuseIfLastFighter())
        {
            character.SetCharacterPos(character.GridIndex);
            MsgDispatcher.SendMessage(GlobalEventType.Input_MouseUp);
            return;
        }
        var slot = PlayScreen.GetBagItemIndexByUIRaycast();
        if (slot >= 0)
        {
            if (CanMergeIntoSlot(data, slot))
            {
                Bag.CharacterToBag_Compound(slot, character);
                ShowArrivalInSlot(slot, AudioDefine.c_compound);
                return;
            }
            Bag.CharactetToBag_Exchange(slot, character);
            FightControl.I.GetCharacterByGrid(character.GridIndex)?.PlayLanding();
        }
        else if (RefuseIfBagFull()) character.SetCharacterPos(character.GridIndex);
        else
        {
            Bag.CharacterToBag_Add(character);
            ShowArrivalInSlot(Bag.BagCharacterIds.Count - 1, AudioDefine.c_intoBag);
        }
    }

    static bool CanMergeIntoSlot(BagCharacterData data, int slot) =>
        PlayScreen.GetBagItemCharactetId(slot) == data.characterId && FightManager.HasMergeResult(data.characterId);

    static void ShowArrivalInSlot(int slot, int sound)
    {
        AudioDefine.PlayAudio(sound);
        PlayScreen.ShowArrivalInBagSlot(slot);
    }

    /// <summary>Moves a fighter from the field into the closed bag. Returns false if the bag is full, or if the field would be empty without him.</summary>
    public bool TryPutIntoClosedBag(CharacterBase character)
    {
        if (RefuseIfLastFighter() || RefuseIfBagFull()) return false;
        Bag.CharacterToBag_Add(character);
        PlayScreen.ShowDropIntoClosedBag();
        return true;
    }

    /// <summary>Returns whether there is only one fighter on the field. If so, shows that he must stay there.</summary>
    static bool RefuseIfLastFighter()
    {
        if (FightManager.Instance.CharacterGridDatas.Count > 1) return false;
        SDKToolManager.Instance?.ShowToast(GameModule.Lang.Get(LastOneTip));
        return true;
    }

    /// <summary>Returns whether the bag is full. If so, shows a message.</summary>
    static bool RefuseIfBagFull()
    {
        if (!Bag.IsBagFull()) return false;
        SDKToolManager.Instance?.ShowToast(GameModule.Lang.Get(NoRoomTip));
        return true;
    }
}
