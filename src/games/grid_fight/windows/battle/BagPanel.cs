using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>The open bag below the field. While it is open, the camera looks down on the player's half of the field.</summary>
sealed class BagPanel(GameUI screen)
{
    /// <summary>Factor of the camera's angle of view while the bag is open, so that the front row appears below the purse.</summary>
    const float ViewFactor = 1.064f;

    /// <summary>Offset of the camera while the bag is open, which shows the whole field above the panel.</summary>
    static readonly Vector3 viewOffset = new(0, 0, -0.6f);

    /// <summary>Seconds that a new fighter takes to appear at his button, and then to fly into the bag.</summary>
    const float AppearTime = 0.3f, FlightTime = 0.45f;
    const float JumpScale = 1.35f, JumpTime = 0.25f;

    /// <summary>Elements of the play screen that are hidden while the bag is open, to make room for it and the field.</summary>
    static readonly string[] hiddenParts = ["btnCharacterList", "btnBag", "objStart", "objLevelInfo", "btnHome"];

    readonly List<BagItem> slots = [];
    /// <summary>The camera's angle of view while the bag is closed, or 0 before the bag is opened for the first time.</summary>
    float closedView;

    /// <summary>The icon of the dragged fighter. Created when the bag is opened for the first time.</summary>
    public BagItem? DragItem { get; private set; }

    public void Open()
    {
        FightControl.I.Drag.Cancel();
        if (closedView == 0) closedView = LevelControl.I.LevelCamera.FieldOfView;
        MoveCamera(GameDefine.SceneCameraBagPos + viewOffset, GameDefine.SceneCameraBagRotate, closedView * ViewFactor);
        SetOpen(true);
        screen.Get<Label>("textBagMax").Text = ConfigMgr.Instance.settingConfig.Bag_Max.ToString();
        if (DragItem == null)
        {
            DragItem = new();
            DragItem.Instantiate(screen.Get("BagItem"), screen.Get("objBottom"));
            DragItem.EndDrag();
        }
        Refresh();
    }

    public void Close()
    {
        // The player can press Escape while dragging a fighter.
        FightControl.I.Drag.Cancel();
        MoveCamera(GameDefine.SceneCameraPos, GameDefine.SceneCameraRoate, closedView);
        slots.Dispose();
        SetOpen(false);
    }

    void SetOpen(bool open)
    {
        BagControl.I.IsOpenBag = open;
        screen.Get("objBag").SetActive(open);
        foreach (var part in hiddenParts) screen.Get(part).SetActive(!open);
    }

    static void MoveCamera(Vector3 position, Vector3 angles, float view)
    {
        var camera = LevelControl.I.LevelCamera.Object;
        Tween.KillAllOf(camera);
        camera.TweenPosition(position, GameDefine.SceneCameraAnimaTime);
        camera.TweenAngles(angles, GameDefine.SceneCameraAnimaTime);
        Tweens.TweenValue(LevelControl.I.LevelCamera, static lens => lens.FieldOfView, static (lens, angle) => lens.FieldOfView = angle,
            view, GameDefine.SceneCameraAnimaTime);
    }

    public void ShowFighterCount(int count)
    {
        screen.Get("textTipDrag").SetActive(count == 0);
        screen.Get<Label>("textBagCount").Text = count.ToString();
    }

    /// <summary>Shows the fighters who are in the bag now.</summary>
    public void Refresh()
    {
        slots.Dispose();
        if (!BagControl.I.IsOpenBag) return;
        var ids = LevelManager.Instance.BagCharacterIds;
        for (var i = 0; i < ids.Count; i++)
        {
            var slot = new BagItem();
            slot.Instantiate(screen.Get("BagItem"), screen.Get("objBagList"));
            slot.SetData(true, new() { isInBag = true, index = i, characterId = ids[i] });
            slots.Add(slot);
        }
    }

    /// <summary>Returns the index of the slot under the pointer, or -1.</summary>
    public int FindSlotIndexUnderPointer()
    {
        var hits = GameDefine.RayCastToUI<GameUI>();
        return hits == null ? -1 : slots.FindIndex(slot => hits.Exists(hit => hit.Object == slot.OnlyRaycastTarget));
    }

    /// <summary>Returns the ID of the fighter in a slot, or -1 if there is no such slot.</summary>
    public int GetCharacterIdInSlot(int index) => index >= 0 && index < slots.Count ? slots[index].bagCharacter!.characterId : -1;

    /// <summary>Shows a fighter who was bought while the field is full: he flies from his button into the bag.</summary>
    public void ShowFighterArrival(CharacterConfig fighter, RectTransform button)
    {
        if (BagControl.I.IsOpenBag)
        {
            ShowArrivalInSlot(slots.Count - 1);
            return;
        }
        var bag = screen.Get("btnBag");
        var picture = screen.Get("imgToBag").Clone(screen.gameObject);
        picture.Get<Image>()!.SetSprite(fighter.unlockIcon, UIAtlas.Character);
        picture.RectTransform!.AnchoredPosition = GameDefine.WorldPosToUI(button);
        picture.SetActive(true);
        TweenSequence.Create(picture)
            .Then(picture.TweenScale(1, AppearTime).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut))
            .Then(picture.RectTransform.TweenPosition(GameDefine.WorldPosToUI(bag.RectTransform!), FlightTime).SetEase(Ease.SineInOut))
            .AddAlongside(picture.TweenScale(0.4f, FlightTime).SetEase(Ease.QuadIn))
            .ThenCall(() =>
            {
                picture.Destroy();
                ShowArrivalInButton();
            });
    }

    public void ShowArrivalInSlot(int slot) =>
        slots[slot].gameObject.TweenScale(1, AppearTime).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut);

    /// <summary>Lets the button of the closed bag jump, because a fighter was put into the bag.</summary>
    public void ShowArrivalInButton()
    {
        AudioDefine.PlayAudio(AudioDefine.c_intoBag);
        screen.Get("btnBag").TweenScale(1, JumpTime).SetAndApplyStart(new Vector3(JumpScale));
    }

    public void SetButtonEnlarged(bool enlarged) => screen.Get("btnBag").LocalScale = new(enlarged ? JumpScale : 1);

    public void UndimSlots()
    {
        foreach (var slot in slots) slot.SetMask(false);
    }
}
