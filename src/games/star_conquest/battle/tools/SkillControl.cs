using Proj_rivo.Battle;
using Proj_rivo.Player;
using Proj_rivo.Shop;
using static Proj_rivo.Constant;

namespace Proj_rivo;

/// <summary>
/// Lets the player use and pay for his tools, and counts the time until each of them is ready again. The effect of a tool is in its class, see <see
/// cref="Skill"/>.
/// </summary>
public sealed class SkillControl : ControlBase<SkillControl>, IControl
{
    /// <summary>Values of <see cref="effect45Index"/>: the player is dragging a tool for towers of other camps, or one for his own towers.</summary>
    public const int AimsAtOthers = 4, AimsAtOwn = 5;

    readonly Skill[] skills = [.. Tool.All.Select(static tool => tool.CreateSkill(tool))];
    readonly ToolDrag drag;

    public SkillControl() => drag = new(this);

    public bool ActiveUpdate { get; set; }
    /// <summary>Whether the player has used a tool in this level.</summary>
    public bool haveUseSkill { get; private set; }
    /// <summary>Whether the player is dragging a tool. Lines can't be drawn during that time.</summary>
    public bool isInHeroSkillUse => drag.IsActive;
    [KnownOutside] public bool isInSkill1 => GetSkill(ToolType.Ice).IsActive;
    [KnownOutside] public bool isInSkill2 => GetSkill(ToolType.Fire).IsActive;
    public bool isInSkill3 => GetSkill(ToolType.Stone).IsActive;
    [KnownOutside] public bool isInSkill4 => GetSkill(ToolType.Boom).IsActive;
    [KnownOutside] public bool isInSkill5 => GetSkill(ToolType.Eye).IsActive;
    /// <summary>Share of their speed that enemies lose while the stone tool is active.</summary>
    public float StoneSlowdown => (float)GetSkill(ToolType.Stone).Numbers.data1;
    /// <summary>Seconds for which a hit by a frost soldier has an effect.</summary>
    public float time_heroSkill { get; private set; }
    /// <summary>Speed of heavy soldiers relative to others.</summary>
    public float moveSpeed_stone { get; private set; } = 1;
    /// <summary>The chance that a soldier is revived, in per cent.</summary>
    public float rate_changeDead { get; private set; }
    [KnownOutside] public SkillItem? item1 => GetSkill(ToolType.Ice).Button;
    [KnownOutside] public SkillItem? item2 => GetSkill(ToolType.Fire).Button;
    [KnownOutside] public SkillItem? item3 => GetSkill(ToolType.Stone).Button;
    [KnownOutside] public SkillItem? item4 => GetSkill(ToolType.Boom).Button;
    [KnownOutside] public SkillItem? item5 => GetSkill(ToolType.Eye).Button;
    /// <summary>Which towers show an arrow, because the player can drop a tool on them. 0 means none.</summary>
    public int effect45Index => drag.Aim;

    internal static bool IsRunning => LevelControl.I.PlaySate == PlayStateEnum.Running;

    internal Skill? FindSkill(Predicate<Skill> condition) => Array.Find(skills, condition);

    Skill GetSkill(ToolType type)
    {
        foreach (var skill in skills)
            if (skill.Tool.Type == type) return skill;
        throw new ArgumentOutOfRangeException(nameof(type), type, "Not a tool.");
    }

    public void OnInit()
    {
        Tool.LogMissingData();
        var ships = GameModule.Config.dicShip;
        time_heroSkill = (float)(ships.GetValueOrDefault(ShipEntity.FrostId)?.param2 ?? 0);
        moveSpeed_stone = (float)(ships.GetValueOrDefault(ShipEntity.HeavyId)?.param1 ?? 1);
        rate_changeDead = (float)(ships.GetValueOrDefault(ShipEntity.RevivedId)?.param1 ?? 0);
    }

    public void OnDispose()
    {
        BindEvent(false);
        instance = null;
        foreach (var skill in skills) skill.Dispose();
    }

    /// <summary>Starts or ends the dragging of tools.</summary>
    public void BindEvent(bool bind) => drag.SetTouchListening(bind);

    // Buttons of the tools

    /// <summary>Registers the button of the tool with this ID. Each battle has new buttons.</summary>
    public void GetItem(int id, SkillItem item)
    {
        if (FindSkill(skill => skill.Tool.Id == id) is { } skill) skill.Button = item;
    }

    public SkillItem? GetButton(Tool tool) => GetSkill(tool.Type).Button;

    public void RefreshTool(int toolId)
    {
        if (Tool.Find((ToolType)toolId) is { } tool) GetButton(tool)?.Refresh();
    }

    // Use of the tools

    /// <summary>
    /// Uses a tool, if it is ready and the battle isn't over. `fromVideo` is true if a video has paid for the tool. Then the player keeps a tool that can't be
    /// used, for example because its target belonged to the last battle.
    /// </summary>
    public void UseTool(Tool tool, bool fromVideo)
    {
        var skill = GetSkill(tool.Type);
        var isBattleOver = LevelControl.I.PlaySate is not (PlayStateEnum.StartPlay or PlayStateEnum.Running or PlayStateEnum.Pause);
        if (skill.IsActive || isBattleOver || fromVideo && !skill.IsAimed)
        {
            if (fromVideo)
            {
                PlayerControl.I.ChangeToolCount(tool.Type, 1);
                GameModule.LocalData.OnSave();
            }
            return;
        }
        haveUseSkill = true;
        if (LevelControl.I.IsGuideLv) MsgDispatcher.SendMessage(tool.Message);
        if (!fromVideo)
        {
            PlayerControl.I.ChangeToolCount(tool.Type, -1);
            GameModule.ADHelper.ReportToolCost((int)tool.Type, 3, 1, GameModule.LocalData.GetToolCount(tool));
            GameModule.LocalData.OnSave();
        }
        (skill.IsActive, skill.Timer) = (true, 0);
        skill.Button?.SetMask(true);
        // The late end of a video from the last battle can start a tool while the tool bar is still loading.
        if (tool.Light is { } light && GameModule.UI.GetUI<SkillUI>() is { gameObject: not null } bar) bar.ShowScreenTint(light, skill.Duration);
        skill.Begin();
    }

    [KnownOutside] public void UseIceSkill(bool fromVideo) => UseTool(GetSkill(ToolType.Ice).Tool, fromVideo);
    [KnownOutside] public void UseFireSkill(bool fromVideo) => UseTool(GetSkill(ToolType.Fire).Tool, fromVideo);
    [KnownOutside] public void UseStoneSkill(bool fromVideo) => UseTool(GetSkill(ToolType.Stone).Tool, fromVideo);
    [KnownOutside] public void UseBombSkill(bool fromVideo) => UseTool(GetSkill(ToolType.Boom).Tool, fromVideo);
    [KnownOutside] public void UseEyeSkill(bool fromVideo) => UseTool(GetSkill(ToolType.Eye).Tool, fromVideo);

    // Time until tools are ready again

    public void Updata(float elapse, float realElapse)
    {
        if (!IsRunning) return;
        foreach (var skill in skills)
        {
            if (!skill.IsActive) continue;
            skill.Timer += elapse;
            skill.Button?.SetProgress(skill.Timer / skill.Duration);
            if (skill.Timer > skill.Duration) EndSkill(skill);
        }
    }

    static void EndSkill(Skill skill)
    {
        (skill.IsActive, skill.Timer) = (false, 0);
        skill.Button?.SetProgress(0);
        skill.Button?.SetMask(false);
        skill.End();
    }

    /// <summary>Ends everything that the tools do in the current level.</summary>
    public void Reset()
    {
        haveUseSkill = false;
        foreach (var skill in skills)
        {
            (skill.IsActive, skill.Timer, skill.Target) = (false, 0, null);
            skill.Clear();
        }
        EffectControl.I.StopAllEffect();
        drag.Cancel();
    }

    /// <summary>Does nothing, because this game collects no effects that would have to be closed.</summary>
    [KnownOutside] public void ClearPointEffect() { }
}
