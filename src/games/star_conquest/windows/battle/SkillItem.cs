namespace Proj_rivo.Battle;

/// <summary>The button of a tool.</summary>
public sealed class SkillItem : BaseItem
{
    /// <summary>The picture that a drag moves.</summary>
    public SceneObject? img_cover { get; private set; }

    public void Init(int skillNo, HeroSkillConfig config) { }
    public void SetMask(bool show) { }
    public void SetProgress(float share) { }
    public void InitPos() { }
    /// <summary>As if the player had pressed the button's video sign.</summary>
    public void VideoClick() { }
}
