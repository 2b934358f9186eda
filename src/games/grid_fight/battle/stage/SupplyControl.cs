using System.Collections;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Shop;

namespace Proj_serka;

/// <summary>The runner who helps a player who can afford nobody. He runs past the field, and a tap on him brings gold.</summary>
public sealed class SupplyControl : Component
{
    const string Template = "Supply", Runner = "Character", Start = "StartPoint", End = "EndPoint";
    const float arriveDistance = 0.2f;
    /// <summary>Seconds between two runs.</summary>
    const float Rest = 4;

    SceneObject supplyRoot = null!, endPoint = null!;
    RectTransform? guideFinger;
    float moveSpeed;
    bool isMoving, isShowGuide;

    /// <summary>Gold that the current one offers.</summary>
    public static long SupplyReward { get; private set; }

    static GameUI? Hud => GameFrameEntry.GetModule<UIModule>().GetUI<GameUI>();

    /// <summary>Sends one when it is due.</summary>
    public static void InitSupply()
    {
        if (LevelControl.I.ConfigLevelId == ConfigMgr.Instance.dicLevel.Keys.First()) return;
        var melee = FightManager.Instance.GetCharacterCost(CharacterType.MovableAttacker);
        var ranged = FightManager.Instance.GetCharacterCost(CharacterType.UnMovableAttacker);
        if (LevelManager.Instance.CheckGold(Math.Min(melee, ranged))) return;
        SupplyReward = Math.Max(melee, ranged);
        ResLoadHelper.LoadPrefab(Template, static resources => resources?.Instantiate()?.Find(Runner)!.Add<SupplyControl>());
    }

    protected override void OnCreated()
    {
        supplyRoot = Object.Parent!;
        endPoint = supplyRoot.Find(End)!;
        moveSpeed = (float)ConfigMgr.Instance.settingConfig.Supply_MoveSpeed;
        Object.GetInDescendants<Animator>()!.Play(FightConst.Anima_Move);
        Object.Position = supplyRoot.Find(Start)!.Position;
        Object.LookAt(endPoint.Position);
        Object.Add<ModelClick>().unityEvent += OnTap;
        isMoving = true;
        if (GuideManager.Instance.IsGuideSupply) return;
        SupplyReward *= 2;
        if (GuideManager.Instance.IsShowingDrag) return;
        isShowGuide = true;
        guideFinger = Hud?.ShowSupplyGuide(true);
        LeadFinger();
    }

    void LeadFinger()
    {
        if (guideFinger is { IsAlive: true }) guideFinger.AnchoredPosition = GameDefine.WorldPosToUI(Object.Position);
    }

    protected override void OnFrame()
    {
        if (!isMoving) return;
        if (GameStateControl.I.gameState is not (GameState.GameState.Ready or GameState.GameState.Start))
        {
            FinishSupply();
            return;
        }
        var left = Vector3.Distance(Object.Position, endPoint.Position);
        // Not past it, however long the frame was.
        Object.Move(new(0, 0, MathF.Min(moveSpeed * Clock.Delta, left)));
        LeadFinger();
        if (left >= arriveDistance) return;
        FinishSupply();
        Routine.Start(ComeAgain(), LevelControl.I.PlayerArea);
    }

    /// <summary>Nobody caught him, and the player still needs him.</summary>
    static IEnumerator ComeAgain()
    {
        yield return Wait.Seconds(Rest);
        if (FightControl.IsArranging) InitSupply();
    }

    void OnTap()
    {
        if (isShowGuide) Hud?.ShowSupplyGuide(false);
        isShowGuide = false;
        GameFrameEntry.GetModule<UIModule>().Show<SupplyUI>(SupplyReward);
        FinishSupply();
    }

    public void FinishSupply()
    {
        isMoving = false;
        supplyRoot.Destroy();
    }
}
