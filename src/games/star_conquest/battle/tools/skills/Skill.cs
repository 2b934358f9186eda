using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>
/// The effect of a tool on the battle, and whether the tool is ready. <see cref="SkillControl"/> uses it. A derived class contains the effect of one tool.
/// </summary>
public abstract class Skill(Tool tool)
{
    public Tool Tool => tool;
    /// <summary>The tool's row of the table, with the numbers of its effect.</summary>
    public HeroSkillConfig Numbers => field ??= GameModule.Config.dicHeroSkill.GetValueOrDefault(tool.Id) ?? new();
    /// <summary>Seconds that the tool needs to be ready again.</summary>
    public float Duration => (float)Numbers.duration;
    /// <summary>Whether the tool has been used and isn't ready again yet.</summary>
    public bool IsActive { get; internal set; }
    /// <summary>Seconds since the tool was used.</summary>
    internal float Timer { get; set; }
    internal SkillItem? Button { get; set; }
    /// <summary>The tower on which the tool was dropped. It is kept while a video pays for the tool.</summary>
    internal StarEntity? Target { private get; set; }

    /// <summary>Starts the effect. Called when the player has used and paid for the tool.</summary>
    public abstract void Begin();
    /// <summary>Ends the effect. Called when the tool is ready again.</summary>
    public virtual void End() { }
    /// <summary>Removes everything that the effect has left on the map. Called when the level is restarted or left.</summary>
    public virtual void Clear() { }
    /// <summary>Releases the effect's resources when the game is closed.</summary>
    public virtual void Dispose() { }

    /// <summary>Returns whether the tool can be dropped on this tower.</summary>
    public bool CanAffect(StarEntity star) => star.IsActive && star.IsPlayers == (tool.Use == ToolUse.DropOnOwn);

    /// <summary>Whether the tool needs no target, or has one that it can affect.</summary>
    public bool IsAimed => tool.Use == ToolUse.Press || Target is { } target && CanAffect(target);

    /// <summary>Returns the tower on which the player has dropped the tool, and resets the stored tower to null. Returns null if there is no target.</summary>
    protected StarEntity? GetAndClearTarget()
    {
        var target = IsAimed ? Target : null;
        Target = null;
        return target;
    }

    /// <summary>Restarts an effect of a tower's template, and hides it after `seconds`.</summary>
    protected static void ShowEffectTemporarily(SceneObject? effect, float seconds)
    {
        if (effect == null) return;
        effect.SetActive(false);
        effect.SetActive(true);
        Scheduler.CancelAllOf(effect);
        Scheduler.RunAfter(seconds, () => effect.SetActive(false), effect);
    }
}
