namespace Proj_serka;

/// <summary>When the game asks for a break, the banner and a rating. It begins anew with every run.</summary>
public sealed class InsertControl : ControlBase<InsertControl>, IControl
{
    const int insertStartLevel = 6, bannerStartLevel = 3, BottomOfScreen = 1;
    /// <summary>Whoever wants more fighters for nothing fights first.</summary>
    const int MostFighterVideos = 2;

    /// <summary>0 spares the next level's end.</summary>
    int Insert_interval;
    bool isBannerShown;
    int fighterVideos;

    public bool ActiveUpdate { get; set; }
    /// <summary>Levels passed in this run.</summary>
    public int tmpLevelCompleteCount { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    /// <summary>Who leaves the game leaves its banner, too.</summary>
    public void OnDispose() => isBannerShown = false;

    /// <summary>A result window was left without a video.</summary>
    public void ShowInsert(bool afterPass)
    {
        // After a pass the next level is the current one already.
        var level = LevelControl.I.LevelId - (afterPass ? 1 : 0);
        if (level < insertStartLevel) return;
        if (Insert_interval >= 1) AdsManager.Instance?.ShowInterst(true);
        else Insert_interval++;
    }

    /// <summary>A video was watched: the next level ends without a break.</summary>
    public void IntervalInsert() => Insert_interval = 0;

    public void ShowBanner(bool show)
    {
        if (!show || isBannerShown || LevelControl.I.LevelId < bannerStartLevel) return;
        isBannerShown = true;
        AdsManager.Instance?.ShowBanner(BottomOfScreen, true);
    }

    public void ShowEvaluate()
    {
        if (LevelControl.I.LevelId - 1 >= bannerStartLevel) AppUserManager.Instance?.ShowEvaluate_M(closeCallback: null);
    }

    /// <summary>Another fighter may be had for a video before the next fight.</summary>
    public bool HasFighterVideo => fighterVideos < MostFighterVideos;
    public void AddFighterVideo() => fighterVideos++;
    public void FightOver() => fighterVideos = 0;

    public void AddTmpLevelComplete() => tmpLevelCompleteCount++;
}
