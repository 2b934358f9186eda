namespace Proj_rivo;

/// <summary>The card of a lesson, by <see cref="Constant.GuideStageEnum"/>. Texts are keys.</summary>
public sealed class GuideConfig : BaseConfig
{
    public int id;
    public string title = "", explain = "", button = "", picture = "";

    public override object UniqueID => id;
}
