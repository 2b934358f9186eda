namespace Proj_rivo;

/// <summary>The card of a lesson. The ID is a <see cref="Constant.GuideStageEnum"/>.</summary>
public sealed class GuideConfig : BaseConfig
{
    public int id;
    [Names<LangData>] public string title = "", explain = "", button = "";
    [Names<Sprite>("GuideSprite/")] public string picture = "";

    public override object UniqueID => id;
}
