namespace Proj_serka;

/// <summary>When the game asks for a break, the banner and a rating.</summary>
public sealed class InsertControl : ControlBase<InsertControl>, IControl
{
    public bool ActiveUpdate { get; set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    public void OnDispose() { }

    /// <summary>A result window was left without a video.</summary>
    public void ShowInsert(bool afterPass) { }
    /// <summary>A video was watched: the next level ends without a break.</summary>
    public void IntervalInsert() { }
    public void ShowBanner(bool show) { }
    public void ShowEvaluate() { }
    public void AddTmpLevelComplete() { }
}
