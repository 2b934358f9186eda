using Proj_rivo.Battle;
using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>The state of a tool in the current battle.</summary>
sealed class ToolState(Tool tool)
{
    public Tool Tool => tool;
    /// <summary>Whether the tool has been used and isn't ready again yet.</summary>
    public bool IsActive;
    /// <summary>Seconds since the tool was used, and seconds that it needs to be ready again.</summary>
    public float Timer, Duration;
    public SkillItem? Button;
    /// <summary>The tower on which the tool was dropped. It is kept while a video pays for the tool.</summary>
    public StarEntity? Target;
}
