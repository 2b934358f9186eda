using System.Collections;
using Proj_serka.Battle;
using Proj_serka.Fight;
using Proj_serka.GameState;
using Proj_serka.Shop;

namespace Proj_serka;

/// <summary>A runner who crosses the field when the player can't afford any fighter. If the player taps him, he offers gold.</summary>
public sealed class SupplyControl : Component
{
    const string Template = "Supply", Runner = "Character", Start = "StartPoint", End = "EndPoint";
    const float arriveDistance = 0.2f;
    /// <summary>Seconds until the next runner appears.</summary>
    const float Pause = 4;

    SceneObject supplyRoot = null!, endPoint = null!;
    RectTransform? guideFinger;
    float moveSpeed;
    bool isMoving, isShowGuide;

    /// <summary>Gold that the current runner offers.</summary>
    public static long SupplyReward { get; private set; }

    /// <summary>Creates a runner if the player can't afford any fighter. The first level has none.</summary>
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
        // The first supply is twice as large. The guide's finger points at its runner, unless the finger is already showing a drag.
        SupplyReward *= 2;
        if (GuideManager.Instance.IsShowingDrag) return;
        isShowGuide = true;
        guideFinger = GameUI.Current?.ShowSupplyGuide(true);
        MoveFingerToRunner();
    }

    void MoveFingerToRunner()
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
        // Limit the step, so that the runner doesn't pass his end point in a long frame.
        Object.Move(new(0, 0, MathF.Min(moveSpeed * Clock.Delta, left)));
        MoveFingerToRunner();
        if (left >= arriveDistance) return;
        FinishSupply();
        Routine.Start(SendNextRunnerAfterPause(), LevelControl.I.PlayerArea);
    }

    /// <summary>Creates another runner after a while, because the player didn't tap this one.</summary>
    static IEnumerator SendNextRunnerAfterPause()
    {
        yield return Wait.Seconds(Pause);
        if (FightControl.IsArranging) InitSupply();
    }

    void OnTap()
    {
        // Ignore a tap on a fighter: the heads of the front row can cover the runner's feet.
        if (FightControl.I.IsPointerOverFighter) return;
        if (isShowGuide) GameUI.Current?.ShowSupplyGuide(false);
        isShowGuide = false;
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        GameModule.UI.Show<SupplyUI>(SupplyReward);
        FinishSupply();
    }

    public void FinishSupply()
    {
        isMoving = false;
        supplyRoot.Destroy();
    }
}
