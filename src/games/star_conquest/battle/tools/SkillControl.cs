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
    /// <summary>Values of <see cref="effect45Index"/>: the player is dragging a tool for towers of other camps, or one for his own towers.</summary>
    public const int AimsAtOthers = 4, AimsAtOwn = 5;

    const int BombSound = 4401, EyeSound = 4501;

    readonly StatusEffect ice = new(BaseState.Ice);
    readonly ToolState[] tools = [.. Tool.All.Select(static tool => new ToolState(tool))];
    readonly ToolDrag drag;
    FireRain fire = null!;
    int fireBallCount, fireDamage, fireHeal, bombDamage, eyeAmount;
    /// <summary>Incremented when a level ends, to cancel what tools have scheduled in it.</summary>
    int levelCount;

    public SkillControl() => drag = new(this);

    public bool ActiveUpdate { get; set; }
    /// <summary>Whether the player has used a tool in this level.</summary>
    public bool haveUseSkill { get; private set; }
    /// <summary>Whether the player is dragging a tool. Lines can't be drawn during that time.</summary>
    public bool isInHeroSkillUse => drag.IsActive;
    public bool isInSkill1 => GetState(ToolType.Ice).IsActive;
    public bool isInSkill2 => GetState(ToolType.Fire).IsActive;
    public bool isInSkill3 => GetState(ToolType.Stone).IsActive;
    public bool isInSkill4 => GetState(ToolType.Boom).IsActive;
    public bool isInSkill5 => GetState(ToolType.Eye).IsActive;
    /// <summary>Share of their speed that enemies lose while the stone tool is active.</summary>
    public float StoneSlowdown { get; private set; }
    /// <summary>Seconds for which a hit by a frost soldier has an effect.</summary>
    public float time_heroSkill { get; private set; }
    /// <summary>Speed of heavy soldiers relative to others.</summary>
    public float moveSpeed_stone { get; private set; } = 1;
    /// <summary>The chance that a soldier is revived, in per cent.</summary>
    public float rate_changeDead { get; private set; }
    public SkillItem? item1 => GetState(ToolType.Ice).Button;
    public SkillItem? item2 => GetState(ToolType.Fire).Button;
    public SkillItem? item3 => GetState(ToolType.Stone).Button;
    public SkillItem? item4 => GetState(ToolType.Boom).Button;
    public SkillItem? item5 => GetState(ToolType.Eye).Button;
    /// <summary>Which towers show an arrow, because the player can drop a tool on them. 0 means none.</summary>
    public int effect45Index => drag.Aim;

    internal static bool IsRunning => LevelControl.I.PlaySate == PlayStateEnum.Running;

    internal ToolState? FindTool(Predicate<ToolState> condition) => Array.Find(tools, condition);

    ToolState GetState(ToolType type)
    {
        foreach (var tool in tools)
            if (tool.Tool.Type == type) return tool;
        throw new ArgumentOutOfRangeException(nameof(type), type, "Not a tool.");
    }

    public void OnInit()
    {
        Tool.LogMissingData();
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

        HeroSkillConfig? RowOf(ToolType type) => skills.GetValueOrDefault(GetState(type).Tool.Id);
    }

    public void OnDispose()
    {
        BindEvent(false);
        instance = null;
        // Null if the player has left the game while it was starting.
        fire?.Dispose();
    }

    /// <summary>Starts or ends the dragging of tools.</summary>
    public void BindEvent(bool bind) => drag.SetTouchListening(bind);

    // Buttons of the tools

    public void GetItem(int id, SkillItem item)
    {
        if (FindTool(tool => tool.Tool.Id == id) is { } tool) tool.Button = item;
    }

    public SkillItem? GetButton(Tool tool) => GetState(tool.Type).Button;

    public void RefreshTool(int toolId)
    {
        if (Tool.Find((ToolType)toolId) is { } tool) GetButton(tool)?.Refresh();
    }

    // Time until tools are ready again

    public void Updata(float elapse, float realElapse)
    {
        if (!IsRunning) return;
        foreach (var tool in tools)
        {
            if (!tool.IsActive) continue;
            tool.Timer += elapse;
            tool.Button?.SetProgress(tool.Timer / tool.Duration);
            if (tool.Timer > tool.Duration) EndTool(tool);
        }
    }

    void EndTool(ToolState tool)
    {
        (tool.IsActive, tool.Timer) = (false, 0);
        tool.Button?.SetProgress(0);
        tool.Button?.SetMask(false);
        if (tool.Tool.Type == ToolType.Ice && ice.End()) GameModule.PlaySound(AudioDefine.iceAttack2);
        if (tool.Tool.Type == ToolType.Stone) RefreshSlownessSigns();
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

    /// <summary>Does nothing, because this game collects no effects that would have to be closed.</summary>
    public void ClearPointEffect() { }

    // Use of the tools

    /// <summary>
    /// Starts a tool. Returns false if it isn't ready or the battle is over. If a video has paid for the tool, the player keeps it in this case.
    /// </summary>
    bool TryStartIdleTool(ToolType type, bool fromVideo)
    {
        var tool = GetState(type);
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
            GameModule.ADHelper.ReportToolCost((int)type, 3, 1, GameModule.LocalData.GetToolCount(tool.Tool));
        }
        (tool.IsActive, tool.Timer) = (true, 0);
        tool.Button?.SetMask(true);
        // The late end of a video from the last battle can start a tool while the tool bar is still loading.
        if (tool.Tool.Light is { } light && GameModule.UI.GetUI<SkillUI>() is { gameObject: not null } bar) bar.ShowScreenTint(light, tool.Duration);
        return true;
    }

    /// <summary>Freezes all towers of the player's enemies, and removes their soldiers.</summary>
    public void UseIceSkill(bool fromVideo)
    {
        if (!TryStartIdleTool(ToolType.Ice, fromVideo)) return;
        foreach (var star in LevelControl.I.Stars)
            if (star.IsComputers) star.Status = ice;
        GameModule.PlaySound(AudioDefine.iceAttack);
        GameControl.I.ShakeCamera(0.5f);
        WayLineControl.I.RemoveAllEnemySoldier();
    }

    public void UseFireSkill(bool fromVideo)
    {
        if (TryStartIdleTool(ToolType.Fire, fromVideo))
            fire.BeginOnRandomTowers(fireBallCount, GetState(ToolType.Fire).Duration, fireDamage, fireHeal, item2?.gameObject);
    }

    /// <summary>Slows the soldiers of the player's enemies down.</summary>
    public void UseStoneSkill(bool fromVideo)
    {
        if (TryStartIdleTool(ToolType.Stone, fromVideo)) RefreshSlownessSigns();
    }

    /// <summary>Shows or hides the sign of slow soldiers at the enemies' towers.</summary>
    static void RefreshSlownessSigns()
    {
        foreach (var star in LevelControl.I.Stars) star.RefreshRainShow();
    }

    /// <summary>Drops a bomb on the tower on which the tool was dropped.</summary>
    public void UseBombSkill(bool fromVideo)
    {
        if (TryStartIdleTool(ToolType.Boom, fromVideo) && GetAndClearTarget(ToolType.Boom) is { } target)
            UpdateManager.Instance.StartRoutine(DropBomb(target, levelCount));
    }

    IEnumerator DropBomb(StarEntity target, int level)
    {
        const float fallTime = 0.3f, burnTime = 0.2f;
        ShowEffectTemporarily(target.hz, fallTime + burnTime);
        yield return Wait.Seconds(fallTime);
        if (level != levelCount) yield break;
        // The player may have captured the tower while the bomb was falling.
        if (!target.IsPlayers) target.HurtAndShowHit(Global.PlayCampID, bombDamage);
        GameModule.PlaySound(BombSound);
        GameControl.I.ShakeCamera(0.8f);
    }

    /// <summary>Adds troops to the player's tower on which the tool was dropped.</summary>
    public void UseEyeSkill(bool fromVideo)
    {
        const float lookTime = 1.5f;
        if (!TryStartIdleTool(ToolType.Eye, fromVideo)) return;
        if (GetAndClearTarget(ToolType.Eye) is { IsPlayers: true } target)
        {
            ShowEffectTemporarily(target.jx, lookTime);
            target.Reinforce(eyeAmount);
        }
        GameModule.PlaySound(EyeSound);
    }

    /// <summary>Returns the tower on which the player has dropped this tool, and resets the stored tower to null.</summary>
    StarEntity? GetAndClearTarget(ToolType type)
    {
        var tool = GetState(type);
        var target = tool.Target;
        tool.Target = null;
        return target is { IsActive: true } ? target : null;
    }

    /// <summary>Restarts an effect, and hides it after `seconds`.</summary>
    internal static void ShowEffectTemporarily(SceneObject? effect, float seconds)
    {
        if (effect == null) return;
        effect.SetActive(false);
        effect.SetActive(true);
        Scheduler.CancelAllOf(effect);
        Scheduler.RunAfter(seconds, () => effect.SetActive(false), effect);
    }
}
