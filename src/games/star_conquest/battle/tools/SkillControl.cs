using System.Collections;
using Proj_rivo.Battle;
using Proj_rivo.Player;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Proj_rivo;

/// <summary>The player's five tools: ice, fire, stone, and the bomb and the eye, which are dragged onto a tower.</summary>
public sealed class SkillControl : ControlBase<SkillControl>, IControl
{
    const int Ice = 1, Fire = 2, Stone = 3, Bomb = 4, Eye = 5;
    const int FrostSoldier = 21, HeavySoldier = 23, RevivedSoldier = 25;
    const int EyeMark = 14, BombMark = 15, HealEffect = 404;
    const int FireFlies = 3121, FireHits = 3122, BombSound = 4401, EyeSound = 4501;
    const string PoolName = "bulletPool", FireBall = "Effect/Scene/rivo_effect_hyq";

    /// <summary>A tool between its use and the next one.</summary>
    sealed class Tool(ToolType type, string message)
    {
        public readonly ToolType Type = type;
        /// <summary>Tells its lesson that it was used.</summary>
        public readonly string Message = message;
        public bool IsActive;
        public float Timer, Duration;
        public SkillItem? Button;
    }

    readonly Tool[] tools =
    [
        new(ToolType.Ice, Event.UseIceTool), new(ToolType.Fire, Event.UseFireTool), new(ToolType.Stone, Event.UseStoneTool),
        new(ToolType.Boom, Event.UseBoomTool), new(ToolType.Eye, Event.UseEyeTool),
    ];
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
    public bool isInSkill1 => tools[Ice - 1].IsActive;
    public bool isInSkill2 => tools[Fire - 1].IsActive;
    /// <summary>Enemy soldiers walk slower.</summary>
    public bool isInSkill3 => tools[Stone - 1].IsActive;
    public bool isInSkill4 => tools[Bomb - 1].IsActive;
    public bool isInSkill5 => tools[Eye - 1].IsActive;
    public float time_heroSkill { get; private set; }
    public float moveSpeed_stone { get; private set; } = 1;
    public float rate_changeDead { get; private set; }
    public SkillItem? item1 => tools[Ice - 1].Button;
    public SkillItem? item2 => tools[Fire - 1].Button;
    public SkillItem? item3 => tools[Stone - 1].Button;
    public SkillItem? item4 => tools[Bomb - 1].Button;
    public SkillItem? item5 => tools[Eye - 1].Button;
    /// <summary>The arrows that towers show: 4 those that a bomb may hit, 5 those that the eye may help.</summary>
    public int effect45Index { get; private set; }

    static LevelControl Level => LevelControl.I;
    static bool IsRunning => Level.PlaySate == PlayStateEnum.Running;
    static bool IsPlayers(StarEntity star) => star.CampID == Level.PlayerCampID;

    public void OnInit()
    {
        if (bulletPool == null)
        {
            bulletPool = new();
            bulletPool.CreateObjectPool(PoolName, 300, 10, null, false);
        }
        var (skills, ships) = (GameModule.Config.dicHeroSkill, GameModule.Config.dicShip);
        for (var i = 0; i < tools.Length; i++) tools[i].Duration = (float)(skills.GetValueOrDefault(i + 1)?.duration ?? 0);
        if (skills.TryGetValue(Fire, out var fire)) (fireBallCount, fireDamage, fireHeal) = ((int)fire.data1, (int)fire.data2, (int)fire.data3);
        bombDamage = (int)(skills.GetValueOrDefault(Bomb)?.data1 ?? 0);
        eyeAmount = (int)(skills.GetValueOrDefault(Eye)?.data1 ?? 0);
        time_heroSkill = (float)(ships.GetValueOrDefault(FrostSoldier)?.param2 ?? 0);
        moveSpeed_stone = (float)(ships.GetValueOrDefault(HeavySoldier)?.param1 ?? 1);
        rate_changeDead = (float)(ships.GetValueOrDefault(RevivedSoldier)?.param1 ?? 0);
    }

    public void OnDispose()
    {
        BindEvent(false);
        instance = null;
        bulletPool?.DestroyObjectPool();
    }

    // Buttons.

    public void GetItem(int slot, SkillItem item)
    {
        if (slot > 0 && slot <= tools.Length) tools[slot - 1].Button = item;
    }

    public void RefreshTool(int toolId)
    {
        foreach (var tool in tools)
            if ((int)tool.Type == toolId) tool.Button?.Refresh();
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

    void End(Tool tool)
    {
        (tool.IsActive, tool.Timer) = (false, 0);
        tool.Button?.SetProgress(0);
        tool.Button?.SetMask(false);
        if (tool.Type == ToolType.Ice) Thaw();
    }

    public void Reset()
    {
        turn++;
        haveUseSkill = false;
        foreach (var tool in tools) (tool.IsActive, tool.Timer) = (false, 0);
        EffectControl.I.StopAllEffect();
        fireRoutine?.Stop();
        while (flyingBalls.Count > 0) TakeBack(flyingBalls[^1]);
        EndDrag();
        (bombTarget, eyeTarget) = (null, null);
    }

    public void ClearPointEffect()
    {
        foreach (var uid in pointEffectIds) GameModule.Effect.Close(uid);
        pointEffectIds.Clear();
    }

    // Uses.

    /// <summary>False while it recovers, and when the battle is over.</summary>
    bool Begin(int slot, bool fromVideo)
    {
        var tool = tools[slot - 1];
        if (tool.IsActive || Level.PlaySate is not (PlayStateEnum.StartPlay or PlayStateEnum.Running or PlayStateEnum.Pause)) return false;
        haveUseSkill = true;
        if (Level.IsGuideLv) MsgDispatcher.SendMessage(tool.Message);
        if (!fromVideo)
        {
            PlayerControl.I.ChangeToolCount(tool.Type, -1);
            GameModule.ADHelper.ReportToolCost((int)tool.Type, 3, 1, CountOf(slot));
        }
        (tool.IsActive, tool.Timer) = (true, 0);
        tool.Button?.SetMask(true);
        GameModule.UI.GetUI<SkillUI>()?.ShowMood(slot, tool.Duration);
        return true;
    }

    static int CountOf(int slot)
    {
        var save = GameModule.LocalData;
        return slot switch { Ice => save.iceNum, Fire => save.supportNum, Stone => save.upgradeNum, Bomb => save.toolNum4, _ => save.toolNum5 };
    }

    public void UseIceSkill(bool fromVideo)
    {
        if (!Begin(Ice, fromVideo)) return;
        foreach (var star in Level.StarEntityList)
        {
            if (!star.IsActive || star.CampID == 0 || IsPlayers(star)) continue;
            star.PlayIceEffect();
            star.baseState = BaseState.Ice;
        }
        GameModule.PlaySound(AudioDefine.iceAttack);
        GameControl.I.Shake(0.5f);
        WayLineControl.I.RemoveAllEnemySoldier();
    }

    void Thaw()
    {
        var anyThawed = false;
        foreach (var star in Level.StarEntityList)
        {
            if (!star.IsActive || star.baseState != BaseState.Ice) continue;
            star.baseState = BaseState.Normal;
            star.PlayIceEffect2();
            anyThawed = true;
        }
        if (anyThawed) GameModule.PlaySound(AudioDefine.iceAttack2);
    }

    public void UseStoneSkill(bool fromVideo)
    {
        if (!Begin(Stone, fromVideo)) return;
        foreach (var star in Level.StarEntityList)
            if (star.IsActive) star.RefreshRainShow();
    }

    public void UseBombSkill(bool fromVideo)
    {
        if (!Begin(Bomb, fromVideo)) return;
        if (bombTarget is not { IsActive: true } target) return;
        bombTarget = null;
        UpdateManager.Instance.StartRoutine(DropBomb(target, turn));
    }

    IEnumerator DropBomb(StarEntity target, int planned)
    {
        const float fall = 0.3f, burn = 0.2f;
        target.hz?.SetActive(false);
        target.hz?.SetActive(true);
        yield return Wait.Seconds(fall);
        if (planned != turn) yield break;
        // The tower may have been taken while the bomb fell.
        if (!IsPlayers(target)) target.ChangeScore(Level.PlayerCampID, -bombDamage, true, false);
        GameModule.PlaySound(BombSound);
        GameControl.I.Shake(0.8f);
        yield return Wait.Seconds(burn);
        if (planned == turn) target.hz?.SetActive(false);
    }

    public void UseEyeSkill(bool fromVideo)
    {
        const float look = 1.5f;
        if (!Begin(Eye, fromVideo)) return;
        if (eyeTarget is { IsActive: true } target && IsPlayers(target))
        {
            ShowFor(target.jx, look);
            target.ChangeScore(Level.PlayerCampID, eyeAmount, true, false);
        }
        eyeTarget = null;
        GameModule.PlaySound(EyeSound);
    }

    void ShowFor(SceneObject? effect, float seconds)
    {
        if (effect == null) return;
        effect.SetActive(false);
        effect.SetActive(true);
        Waits.Forget(effect);
        Waits.After(seconds, () => effect.SetActive(false), effect);
    }

    // Fire.

    public void UseFireSkill(bool fromVideo)
    {
        if (Begin(Fire, fromVideo)) fireRoutine = UpdateManager.Instance.StartRoutine(ThrowFire());
    }

    IEnumerator ThrowFire()
    {
        var start = FireStart();
        for (var i = 0; i < fireBallCount; i++)
        {
            if (!isInSkill2) yield return null;
            if (Level.PlaySate is PlayStateEnum.Victory or PlayStateEnum.Defeat) yield break;
            bulletPool!.Spawn(FireBall, ball => Throw(ball, start));
            yield return Wait.Seconds(tools[Fire - 1].Duration / fireBallCount);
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
        if (IsPlayers(star))
        {
            star.ChangeScore(star.CampID, fireHeal, true, false);
            GameModule.Effect.Show(HealEffect, star.StartPos, null, -1, -1);
            GameModule.PlaySound(AudioDefine.game_support_recover);
            return;
        }
        star.ChangeScore(star.CampID, -fireDamage, false, true);
        GameModule.PlaySound(FireHits);
        GameControl.I.Shake(0.4f);
        ShowFor(star.boom, burn);
    }

    // The bomb and the eye follow the finger.

    int dragSkill;
    bool dragOnTarget;
    StarEntity? bombTarget, eyeTarget, aimedAt;
    SceneObject? marker;

    public void BindEvent(bool bind) => InputManager.FollowTouches(bind, OnTouchBegin, OnTouchMove, OnTouchEnd);

    void OnTouchBegin(float x, float y)
    {
        if (!IsRunning) return;
        EndDrag();
        dragSkill = IsOn(Bomb, x, y) ? Bomb : IsOn(Eye, x, y) ? Eye : 0;
        if (dragSkill == 0) return;
        isInHeroSkillUse = true;
        marker = LoadPrefabControl.I.GetEntityObject(dragSkill == Bomb ? BombMark : EyeMark);
        marker?.SetActive(false);
        foreach (var star in Level.StarEntityList)
            if (star.IsActive && MayMeet(star)) effect45Index = dragSkill;
    }

    bool IsOn(int slot, float x, float y) => !tools[slot - 1].IsActive && tools[slot - 1].Button?.gameObject is { IsActive: true, Area: { } area }
        && area.Contains(new(x, y)) && EventSystem.Current?.HitTest(new(x, y)) is var top && (top == null || IsBelow(top, area.Object));

    static bool IsBelow(SceneObject part, SceneObject whole)
    {
        for (var at = part; at != null; at = at.Parent)
            if (at == whole) return true;
        return false;
    }

    bool MayMeet(StarEntity star) => IsPlayers(star) == (dragSkill == Eye);

    void OnTouchMove(float x, float y)
    {
        if (!IsRunning || dragSkill == 0) return;
        var star = WayLineControl.I.FindStar(x, y);
        dragOnTarget = star != null && MayMeet(star);
        Aim(dragOnTarget ? star : null);
        if (dragOnTarget && dragSkill == Bomb) bombTarget = star;
        else if (dragOnTarget) eyeTarget = star;
        if (tools[dragSkill - 1].Button?.img_cover is not { } cover) return;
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
        var (skill, isAimed) = (dragSkill, dragOnTarget && IsRunning);
        EndDrag();
        if (!isAimed) return;
        // Without a tool a video pays for it; the target waits.
        if (CountOf(skill) <= 0) tools[skill - 1].Button?.VideoClick();
        else if (skill == Bomb) UseBombSkill(false);
        else UseEyeSkill(false);
    }

    void EndDrag()
    {
        Aim(null);
        marker?.SetActive(false);
        foreach (var slot in (ReadOnlySpan<int>)[Bomb, Eye])
        {
            if (tools[slot - 1].Button is not { gameObject.IsAlive: true } button) continue;
            button.InitPos();
            if (button.img_cover != null) button.img_cover.LocalScale = Vector3.One;
        }
        (marker, dragSkill, dragOnTarget, isInHeroSkillUse, effect45Index) = (null, 0, false, false, 0);
    }
}
