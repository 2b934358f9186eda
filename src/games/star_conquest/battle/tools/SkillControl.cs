using System.Collections;
using Proj_rivo.Battle;
using Proj_rivo.Player;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Proj_rivo;

/// <summary>The effects of the player's tools, and the time until each of them can be used again.</summary>
[KnownOutside]
public sealed class SkillControl : ControlBase<SkillControl>, IControl
{
    /// <summary>Values of <see cref="effect45Index"/>.</summary>
    public const int AimsAtOthers = 4, AimsAtOwn = 5;

    const int BombSound = 4401, EyeSound = 4501;

    readonly StatusEffect ice = new(BaseState.Ice);
    readonly ToolState[] tools = [.. Tool.All.Select(static tool => new ToolState(tool))];
    readonly ToolDrag drag;
    FireRain fire = null!;
    int fireBallCount, fireDamage, fireHeal, bombDamage, eyeAmount;
    /// <summary>Incremented when a level ends, to cancel what tools have planned for it.</summary>
    int levelCount;

    public SkillControl() => drag = new(this);

    public bool ActiveUpdate { get; set; }
    /// <summary>Whether the player has used a tool in this level.</summary>
    public bool haveUseSkill { get; private set; }
    /// <summary>Whether the player is dragging a tool. Meanwhile he can't draw lines.</summary>
    public bool isInHeroSkillUse => drag.IsActive;
    public bool isInSkill1 => StateOf(ToolType.Ice).IsActive;
    public bool isInSkill2 => StateOf(ToolType.Fire).IsActive;
    public bool isInSkill3 => StateOf(ToolType.Stone).IsActive;
    public bool isInSkill4 => StateOf(ToolType.Boom).IsActive;
    public bool isInSkill5 => StateOf(ToolType.Eye).IsActive;
    /// <summary>The share of their speed that enemies lose while the stone has an effect.</summary>
    public float StoneSlowdown { get; private set; }
    /// <summary>Seconds for which the hit of a frost soldier lasts.</summary>
    public float time_heroSkill { get; private set; }
    /// <summary>The speed of heavy soldiers. 1 is that of others.</summary>
    public float moveSpeed_stone { get; private set; } = 1;
    /// <summary>The chance that a soldier is revived, in per cent.</summary>
    public float rate_changeDead { get; private set; }
    public SkillItem? item1 => StateOf(ToolType.Ice).Button;
    public SkillItem? item2 => StateOf(ToolType.Fire).Button;
    public SkillItem? item3 => StateOf(ToolType.Stone).Button;
    public SkillItem? item4 => StateOf(ToolType.Boom).Button;
    public SkillItem? item5 => StateOf(ToolType.Eye).Button;
    /// <summary>Which towers show an arrow, because the player can drop a tool on them. 0 means none.</summary>
    public int effect45Index => drag.Aim;

    internal static bool IsRunning => LevelControl.I.PlaySate == PlayStateEnum.Running;

    internal ToolState? FindTool(Predicate<ToolState> condition) => Array.Find(tools, condition);

    ToolState StateOf(ToolType type)
    {
        foreach (var tool in tools)
            if (tool.Tool.Type == type) return tool;
        throw new ArgumentOutOfRangeException(nameof(type), type, "Not a tool.");
    }

    public void OnInit()
    {
        Tool.LogMissingParts();
        fire = new();
        var (skills, ships) = (GameModule.Config.dicHeroSkill, GameModule.Config.dicShip);
        foreach (var tool in tools) tool.Duration = (float)(RowOf(tool.Tool.Type)?.duration ?? 0);
        if (RowOf(ToolType.Fire) is { } row) (fireBallCount, fireDamage, fireHeal) = ((int)row.data1, (int)row.data2, (int)row.data3);
        StoneSlowdown = (float)(RowOf(ToolType.Stone)?.data1 ?? 0);
        bombDamage = (int)(RowOf(ToolType.Boom)?.data1 ?? 0);
        eyeAmount = (int)(RowOf(ToolType.Eye)?.data1 ?? 0);
        time_heroSkill = (float)(ships.GetValueOrDefault(ShipEntity.FrostId)?.param2 ?? 0);
        moveSpeed_stone = (float)(ships.GetValueOrDefault(ShipEntity.HeavyId)?.param1 ?? 1);
        rate_changeDead = (float)(ships.GetValueOrDefault(ShipEntity.RevivedId)?.param1 ?? 0);

        HeroSkillConfig? RowOf(ToolType type) => skills.GetValueOrDefault(StateOf(type).Tool.Id);
    }

    public void OnDispose()
    {
        BindEvent(false);
        instance = null;
        fire.Dispose();
    }

    /// <summary>Starts or ends the dragging of tools.</summary>
    public void BindEvent(bool bind) => drag.Follow(bind);

    // Buttons.

    public void GetItem(int id, SkillItem item)
    {
        if (FindTool(tool => tool.Tool.Id == id) is { } tool) tool.Button = item;
    }

    public SkillItem? ButtonOf(Tool tool) => StateOf(tool.Type).Button;

    public void RefreshTool(int toolId)
    {
        if (Tool.Find((ToolType)toolId) is { } tool) ButtonOf(tool)?.Refresh();
    }

    // The time until tools are ready again.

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

    /// <summary>Ends everything that the tools do in the current level.</summary>
    public void Reset()
    {
        levelCount++;
        haveUseSkill = false;
        foreach (var tool in tools) (tool.IsActive, tool.Timer, tool.Target) = (false, 0, null);
        EffectControl.I.StopAllEffect();
        fire.Stop();
        drag.Cancel();
    }

    /// <summary>Closes the effects whose IDs were collected. Nothing in this game collects any.</summary>
    public void ClearPointEffect() { }

    // Uses.

    /// <summary>Uses up a tool. Returns false if it isn't ready or the battle is over. A tool that a video has paid for is kept then.</summary>
    bool TryBegin(ToolType type, bool fromVideo)
    {
        var tool = StateOf(type);
        if (tool.IsActive || LevelControl.I.PlaySate is not (PlayStateEnum.StartPlay or PlayStateEnum.Running or PlayStateEnum.Pause))
        {
            if (!fromVideo) return false;
            PlayerControl.I.ChangeToolCount(type, 1);
            GameModule.LocalData.OnSave();
            return false;
        }
        haveUseSkill = true;
        if (LevelControl.I.IsGuideLv) MsgDispatcher.SendMessage(tool.Tool.Message);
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

    /// <summary>Freezes all towers of the player's enemies, and removes their soldiers.</summary>
    public void UseIceSkill(bool fromVideo)
    {
        if (!TryBegin(ToolType.Ice, fromVideo)) return;
        foreach (var star in LevelControl.I.StarEntityList)
            if (star.IsActive && star.CampID != 0 && !star.IsPlayers) star.Status = ice;
        GameModule.PlaySound(AudioDefine.iceAttack);
        GameControl.I.Shake(0.5f);
        WayLineControl.I.RemoveAllEnemySoldier();
    }

    public void UseFireSkill(bool fromVideo)
    {
        if (TryBegin(ToolType.Fire, fromVideo)) fire.Begin(fireBallCount, StateOf(ToolType.Fire).Duration, fireDamage, fireHeal, item2?.gameObject);
    }

    /// <summary>Slows the soldiers of the player's enemies down.</summary>
    public void UseStoneSkill(bool fromVideo)
    {
        if (TryBegin(ToolType.Stone, fromVideo)) RefreshSlowness();
    }

    /// <summary>Shows or hides the sign of slow soldiers at the enemies' towers.</summary>
    static void RefreshSlowness()
    {
        foreach (var star in LevelControl.I.StarEntityList)
            if (star.IsActive) star.RefreshRainShow();
    }

    /// <summary>Drops a bomb on the tower on which the tool was dropped.</summary>
    public void UseBombSkill(bool fromVideo)
    {
        if (TryBegin(ToolType.Boom, fromVideo) && TakeTarget(ToolType.Boom) is { } target)
            UpdateManager.Instance.StartRoutine(DropBomb(target, levelCount));
    }

    IEnumerator DropBomb(StarEntity target, int level)
    {
        const float fallTime = 0.3f, burnTime = 0.2f;
        ShowFor(target.hz, fallTime + burnTime);
        yield return Wait.Seconds(fallTime);
        if (level != levelCount) yield break;
        // The player may have taken the tower while the bomb was falling.
        if (!target.IsPlayers) target.HurtBy(Global.PlayCampID, bombDamage);
        GameModule.PlaySound(BombSound);
        GameControl.I.Shake(0.8f);
    }

    /// <summary>Adds troops to the player's tower on which the tool was dropped.</summary>
    public void UseEyeSkill(bool fromVideo)
    {
        const float lookTime = 1.5f;
        if (!TryBegin(ToolType.Eye, fromVideo)) return;
        if (TakeTarget(ToolType.Eye) is { IsPlayers: true } target)
        {
            ShowFor(target.jx, lookTime);
            target.Help(eyeAmount);
        }
        GameModule.PlaySound(EyeSound);
    }

    /// <summary>Returns the tower on which a tool was dropped, and forgets it.</summary>
    StarEntity? TakeTarget(ToolType type)
    {
        var tool = StateOf(type);
        var target = tool.Target;
        tool.Target = null;
        return target is { IsActive: true } ? target : null;
    }

    /// <summary>Shows an effect from its beginning, and hides it after some seconds.</summary>
    internal static void ShowFor(SceneObject? effect, float seconds)
    {
        if (effect == null) return;
        effect.SetActive(false);
        effect.SetActive(true);
        Scheduler.CancelAll(effect);
        Scheduler.RunAfter(seconds, () => effect.SetActive(false), effect);
    }
}
