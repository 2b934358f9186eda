using System.Collections;
using Proj_rivo.Battle;
using Proj_rivo.Player;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Proj_rivo;

/// <summary>What the player's tools do: those that are pressed, and those that are dragged onto a tower.</summary>
public sealed class SkillControl : ControlBase<SkillControl>, IControl
{
    /// <summary>Values of <see cref="effect45Index"/>.</summary>
    public const int AimsAtOthers = 4, AimsAtOwn = 5;

    const int EyeMark = 14, BombMark = 15, HealEffect = 404;
    const int FireFlies = 3121, FireHits = 3122, BombSound = 4401, EyeSound = 4501;
    const string PoolName = "bulletPool", FireBall = "Effect/Scene/rivo_effect_hyq";

    /// <summary>A tool between its use and the next one.</summary>
    sealed class ToolState(Tool tool)
    {
        public readonly Tool Tool = tool;
        public bool IsActive;
        public float Timer, Duration;
        public SkillItem? Button;
        /// <summary>The tower that it was dropped on.</summary>
        public StarEntity? Target;
    }

    readonly StatusEffect ice = new(BaseState.Ice);
    readonly ToolState[] tools = [.. Tool.All.Select(static tool => new ToolState(tool))];
    readonly List<int> pointEffectIds = [];
    readonly List<SceneObject> flyingBalls = [];
    readonly List<StarEntity> fireTargets = [];
    NormalPool? bulletPool;
    Routine? fireRoutine;
    int fireBallCount, fireDamage, fireHeal, bombDamage, eyeAmount;
    /// <summary>Grows when a level is left; what the tools had planned for it doesn't happen any more.</summary>
    int turn;

    public bool ActiveUpdate { get; set; }
    public bool haveUseSkill { get; private set; }
    /// <summary>A tool is being dragged; no line may begin.</summary>
    public bool isInHeroSkillUse { get; private set; }
    [KnownOutside] public bool isInSkill1 => StateOf(ToolType.Ice).IsActive;
    public bool isInSkill2 => StateOf(ToolType.Fire).IsActive;
    /// <summary>Enemy soldiers walk slower.</summary>
    public bool isInSkill3 => StateOf(ToolType.Stone).IsActive;
    [KnownOutside] public bool isInSkill4 => StateOf(ToolType.Boom).IsActive;
    [KnownOutside] public bool isInSkill5 => StateOf(ToolType.Eye).IsActive;
    /// <summary>The share of their pace that enemies lose by the stone.</summary>
    public float StoneSlowdown { get; private set; }
    /// <summary>Seconds for which the hit of a frost soldier lasts.</summary>
    public float time_heroSkill { get; private set; }
    public float moveSpeed_stone { get; private set; } = 1;
    public float rate_changeDead { get; private set; }
    [KnownOutside] public SkillItem? item1 => StateOf(ToolType.Ice).Button;
    public SkillItem? item2 => StateOf(ToolType.Fire).Button;
    [KnownOutside] public SkillItem? item3 => StateOf(ToolType.Stone).Button;
    [KnownOutside] public SkillItem? item4 => StateOf(ToolType.Boom).Button;
    [KnownOutside] public SkillItem? item5 => StateOf(ToolType.Eye).Button;
    /// <summary>The towers that show an arrow, because the tool under the finger may be dropped on them; 0 none.</summary>
    public int effect45Index { get; private set; }

    static LevelControl Level => LevelControl.I;
    static bool IsRunning => Level.PlaySate == PlayStateEnum.Running;

    ToolState StateOf(ToolType type)
    {
        foreach (var tool in tools)
            if (tool.Tool.Type == type) return tool;
        throw new ArgumentOutOfRangeException(nameof(type), type, "No tool.");
    }

    public void OnInit()
    {
        Tool.LogMissingParts();
        if (bulletPool == null)
        {
            bulletPool = new();
            bulletPool.CreateObjectPool(PoolName, 300, 10, null, false);
        }
        var (skills, ships) = (GameModule.Config.dicHeroSkill, GameModule.Config.dicShip);
        foreach (var tool in tools) tool.Duration = (float)(RowOf(tool.Tool.Type)?.duration ?? 0);
        if (RowOf(ToolType.Fire) is { } fire) (fireBallCount, fireDamage, fireHeal) = ((int)fire.data1, (int)fire.data2, (int)fire.data3);
        StoneSlowdown = (float)(RowOf(ToolType.Stone)?.data1 ?? 0);
        bombDamage = (int)(RowOf(ToolType.Boom)?.data1 ?? 0);
        eyeAmount = (int)(RowOf(ToolType.Eye)?.data1 ?? 0);
        time_heroSkill = (float)(ships.GetValueOrDefault(ShipEntity.FrostId)?.param2 ?? 0);
        moveSpeed_stone = (float)(ships.GetValueOrDefault(ShipEntity.HeavyId)?.param1 ?? 1);
        rate_changeDead = (float)(ships.GetValueOrDefault(ShipEntity.RevivedId)?.param1 ?? 0);

        HeroSkillConfig? RowOf(ToolType type) => skills.GetValueOrDefault(Tool.Find(type)?.Id ?? 0);
    }

    public void OnDispose()
    {
        BindEvent(false);
        instance = null;
        bulletPool?.DestroyObjectPool();
    }

    // Buttons.

    public void GetItem(int id, SkillItem item)
    {
        if (Array.Find(tools, tool => tool.Tool.Id == id) is { } tool) tool.Button = item;
    }

    public SkillItem? ButtonOf(Tool tool) => StateOf(tool.Type).Button;

    public void RefreshTool(int toolId)
    {
        if (Tool.Find((ToolType)toolId) is { } tool) ButtonOf(tool)?.Refresh();
    }

    public void Updata(float elapse, float realElapse)
    {
        if (!IsRunning) return;
        foreach (var tool in tools)
        {
            if (!tool.IsActive) continue;
            tool.Timer += elapse;
            tool.Button?.SetProgress(tool.Timer / tool.Duration);
            if (tool.Timer > tool.Duration) End(tool);
        }
    }

    void End(ToolState tool)
    {
        (tool.IsActive, tool.Timer) = (false, 0);
        tool.Button?.SetProgress(0);
        tool.Button?.SetMask(false);
        if (tool.Tool.Type == ToolType.Ice && ice.End()) GameModule.PlaySound(AudioDefine.iceAttack2);
        if (tool.Tool.Type == ToolType.Stone) RefreshSlowness();
    }

    public void Reset()
    {
        turn++;
        haveUseSkill = false;
        foreach (var tool in tools) (tool.IsActive, tool.Timer, tool.Target) = (false, 0, null);
        EffectControl.I.StopAllEffect();
        fireRoutine?.Stop();
        while (flyingBalls.Count > 0) TakeBack(flyingBalls[^1]);
        EndDrag();
    }

    [KnownOutside] public void ClearPointEffect()
    {
        foreach (var uid in pointEffectIds) GameModule.Effect.Close(uid);
        pointEffectIds.Clear();
    }

    // Uses.

    /// <summary>False while it recovers, and when the battle is over. Whoever has watched a video for it then keeps the tool.</summary>
    bool Begin(ToolType type, bool fromVideo)
    {
        var tool = StateOf(type);
        if (tool.IsActive || Level.PlaySate is not (PlayStateEnum.StartPlay or PlayStateEnum.Running or PlayStateEnum.Pause))
        {
            if (!fromVideo) return false;
            PlayerControl.I.ChangeToolCount(type, 1);
            GameModule.LocalData.OnSave();
            return false;
        }
        haveUseSkill = true;
        if (Level.IsGuideLv) MsgDispatcher.SendMessage(tool.Tool.Message);
        if (!fromVideo)
        {
            PlayerControl.I.ChangeToolCount(type, -1);
            GameModule.ADHelper.ReportToolCost((int)type, 3, 1, GameModule.LocalData.CountOf(tool.Tool));
        }
        (tool.IsActive, tool.Timer) = (true, 0);
        tool.Button?.SetMask(true);
        if (tool.Tool.Light is { } light) GameModule.UI.GetUI<SkillUI>()?.ShowMood(light, tool.Duration);
        return true;
    }

    public void UseIceSkill(bool fromVideo)
    {
        if (!Begin(ToolType.Ice, fromVideo)) return;
        foreach (var star in Level.StarEntityList)
        {
            if (!star.IsActive || star.CampID == 0 || star.IsPlayers) continue;
            star.Status = ice;
        }
        GameModule.PlaySound(AudioDefine.iceAttack);
        GameControl.I.Shake(0.5f);
        WayLineControl.I.RemoveAllEnemySoldier();
    }


    public void UseStoneSkill(bool fromVideo)
    {
        if (Begin(ToolType.Stone, fromVideo)) RefreshSlowness();
    }

    /// <summary>Shows or hides the sign of slow soldiers at the enemies' towers.</summary>
    void RefreshSlowness()
    {
        foreach (var star in Level.StarEntityList)
            if (star.IsActive) star.RefreshRainShow();
    }

    public void UseBombSkill(bool fromVideo)
    {
        if (!Begin(ToolType.Boom, fromVideo)) return;
        if (TakeTarget(ToolType.Boom) is { IsActive: true } target) UpdateManager.Instance.StartRoutine(DropBomb(target, turn));
    }

    StarEntity? TakeTarget(ToolType type)
    {
        var tool = StateOf(type);
        var target = tool.Target;
        tool.Target = null;
        return target;
    }

    IEnumerator DropBomb(StarEntity target, int planned)
    {
        const float fall = 0.3f, burn = 0.2f;
        target.hz?.SetActive(false);
        target.hz?.SetActive(true);
        yield return Wait.Seconds(fall);
        if (planned != turn) yield break;
        // The tower may have been taken while the bomb fell.
        if (!target.IsPlayers) target.HurtBy(Level.PlayerCampID, bombDamage);
        GameModule.PlaySound(BombSound);
        GameControl.I.Shake(0.8f);
        yield return Wait.Seconds(burn);
        if (planned == turn) target.hz?.SetActive(false);
    }

    public void UseEyeSkill(bool fromVideo)
    {
        const float look = 1.5f;
        if (!Begin(ToolType.Eye, fromVideo)) return;
        if (TakeTarget(ToolType.Eye) is { IsActive: true } target && target.IsPlayers)
        {
            ShowFor(target.jx, look);
            target.Help(eyeAmount);
        }
        GameModule.PlaySound(EyeSound);
    }

    void ShowFor(SceneObject? effect, float seconds)
    {
        if (effect == null) return;
        effect.SetActive(false);
        effect.SetActive(true);
        Scheduler.CancelAll(effect);
        Scheduler.After(seconds, () => effect.SetActive(false), effect);
    }

    // Fire.

    public void UseFireSkill(bool fromVideo)
    {
        if (Begin(ToolType.Fire, fromVideo)) fireRoutine = UpdateManager.Instance.StartRoutine(ThrowFire());
    }

    IEnumerator ThrowFire()
    {
        var start = FireStart();
        for (var i = 0; i < fireBallCount; i++)
        {
            if (!isInSkill2) yield return null;
            if (Level.PlaySate is PlayStateEnum.Victory or PlayStateEnum.Defeat) yield break;
            bulletPool!.Spawn(FireBall, ball => Throw(ball, start));
            yield return Wait.Seconds(StateOf(ToolType.Fire).Duration / fireBallCount);
        }
    }

    /// <summary>High over the place where the button is seen.</summary>
    Vector3 FireStart()
    {
        const float depth = 5;
        if (GameControl.I.GameCamera is not { } camera) return default;
        var seen = item2?.gameObject is { IsAlive: true } button ? GameModule.UI.UICamera.WorldToScreen(button.Position) : default;
        return camera.ScreenToWorld(seen with { Z = depth });
    }

    void Throw(SceneObject ball, Vector3 start)
    {
        const float arc = 1.5f, speed = 10, shortest = 1.2f, roof = 0.2f;
        fireTargets.Clear();
        foreach (var star in Level.StarEntityList)
            if (star is { IsActive: true, StarObj: not null }) fireTargets.Add(star);
        flyingBalls.Add(ball);
        if (fireTargets.Count == 0)
        {
            TakeBack(ball);
            return;
        }
        var target = RandomHelper.Random(fireTargets);
        ball.SetParent(GameControl.I.SceneRoot?.GameScene);
        ball.SetActive(true);
        GameModule.PlaySound(FireFlies);
        var end = target.StarObj!.Position + Vector3.UnitY * roof;
        ball.GetOrAdd<Bullet>().Init(start, end, arc, Vector3.Distance(start, end) / speed + shortest, () =>
        {
            TakeBack(ball);
            if (target.IsActive) Hit(target);
        }, 180, true);
    }

    void TakeBack(SceneObject ball)
    {
        flyingBalls.Remove(ball);
        if (ball.IsAlive) bulletPool!.UnSpawn(ball);
    }

    void Hit(StarEntity star)
    {
        const float burn = 2;
        if (star.IsPlayers)
        {
            star.Help(fireHeal);
            GameModule.Effect.Show(HealEffect, star.StartPos, null, -1, -1);
            GameModule.PlaySound(AudioDefine.game_support_recover);
            return;
        }
        star.Free(fireDamage);
        GameModule.PlaySound(FireHits);
        GameControl.I.Shake(0.4f);
        ShowFor(star.boom, burn);
    }

    // The bomb and the eye follow the finger.

    ToolState? dragged;
    bool dragOnTarget;
    StarEntity? aimedAt;
    SceneObject? marker;

    public void BindEvent(bool bind) => InputManager.FollowTouches(bind, OnTouchBegin, OnTouchMove, OnTouchEnd);

    void OnTouchBegin(float x, float y)
    {
        if (!IsRunning) return;
        EndDrag();
        dragged = Array.Find(tools, tool => tool.Tool.Use != ToolUse.Press && IsOn(tool, x, y));
        if (dragged == null) return;
        isInHeroSkillUse = true;
        var helps = dragged.Tool.Use == ToolUse.DropOnOwn;
        marker = LoadPrefabControl.I.GetEntityObject(helps ? EyeMark : BombMark);
        marker?.SetActive(false);
        foreach (var star in Level.StarEntityList)
            if (star.IsActive && MayMeet(star)) effect45Index = helps ? AimsAtOwn : AimsAtOthers;
    }

    static bool IsOn(ToolState tool, float x, float y) => !tool.IsActive && tool.Button?.gameObject is { IsActive: true, RectTransform: { } area }
        && area.Contains(new(x, y)) && EventSystem.Current?.HitTest(new(x, y)) is var top && (top == null || IsBelow(top, area.Object));

    static bool IsBelow(SceneObject part, SceneObject whole)
    {
        for (var at = part; at != null; at = at.Parent)
            if (at == whole) return true;
        return false;
    }

    bool MayMeet(StarEntity star) => star.IsPlayers == (dragged!.Tool.Use == ToolUse.DropOnOwn);

    void OnTouchMove(float x, float y)
    {
        if (!IsRunning || dragged == null) return;
        var star = FieldTouch.FindStar(x, y);
        dragOnTarget = star != null && MayMeet(star);
        Aim(dragOnTarget ? star : null);
        if (dragOnTarget) dragged.Target = star;
        if (dragged.Button?.img_cover is not { } cover) return;
        cover.Position = GameModule.UI.UICamera.ScreenToWorld(new(x, y, GameModule.UI.Canvas.Distance));
        // The mark over the tower shows it instead.
        cover.LocalScale = new(dragOnTarget ? 0 : 1);
    }

    void Aim(StarEntity? star)
    {
        if (star == aimedAt) return;
        aimedAt?.SetTouched(false);
        star?.SetTouched(true);
        aimedAt = star;
        marker?.SetActive(star != null);
        if (star == null) return;
        if (marker != null) marker.Position = star.StartPos + Vector3.UnitY * 0.01f;
        GameModule.PlaySound(AudioDefine.lineSnaps);
    }

    void OnTouchEnd(float x, float y)
    {
        var (tool, isAimed) = (dragged, dragOnTarget && IsRunning);
        EndDrag();
        if (tool == null || !isAimed) return;
        // Without a tool a video pays for it; the target waits.
        if (GameModule.LocalData.CountOf(tool.Tool) <= 0) tool.Button?.VideoClick();
        else tool.Tool.Effect(this, false);
    }

    void EndDrag()
    {
        Aim(null);
        marker?.SetActive(false);
        foreach (var tool in tools)
        {
            if (tool.Tool.Use == ToolUse.Press || tool.Button is not { gameObject.IsAlive: true } button) continue;
            button.InitPos();
            if (button.img_cover != null) button.img_cover.LocalScale = Vector3.One;
        }
        (marker, dragged, dragOnTarget, isInHeroSkillUse, effect45Index) = (null, null, false, false, 0);
    }
}
