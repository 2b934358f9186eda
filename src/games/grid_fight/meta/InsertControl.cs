namespace Proj_serka;

/// <summary>Decides when to show adverts, the banner and the request for a rating. Its counters aren't saved.</summary>
public sealed class InsertControl : ControlBase<InsertControl>, IControl
{
    const int insertStartLevel = 6, bannerStartLevel = 3, BottomOfScreen = 1;
    /// <summary>Maximum number of videos that the player can watch for new fighters between two fights.</summary>
    const int MostFighterVideos = 2;

    /// <summary>0 if the next result window closes without an advert, otherwise 1.</summary>
    int Insert_interval;
    bool isBannerShown;
    int fighterVideos;

    public bool ActiveUpdate { get; set; }
    /// <summary>Levels passed in this run.</summary>
    public int tmpLevelCompleteCount { get; private set; }

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }
    /// <summary>The banner is hidden when the player leaves the game, so it must be shown again on his next visit.</summary>
    public void OnDispose() => isBannerShown = false;

    /// <summary>
    /// Called when the player leaves a result window without watching a video. Shows an advert, except in the first levels, the first time in a run, and the
    /// first time after a video.
    /// </summary>
    public void ShowInsert(bool afterPass)
    {
        // After a victory, LevelId is already the next level.
        var level = LevelControl.I.LevelId - (afterPass ? 1 : 0);
        if (level < insertStartLevel) return;
        if (Insert_interval == 0) Insert_interval = 1;
        else AdsManager.Instance?.ShowInterst(true);
    }

    /// <summary>Skips the next advert, because the player has just watched a video.</summary>
    public void IntervalInsert() => Insert_interval = 0;

    /// <summary>Shows the banner if it isn't visible yet. It then stays until the player leaves the game, so false has no effect.</summary>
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

    /// <summary>Whether the player can watch another video for a new fighter before the next fight.</summary>
    public bool HasFighterVideo => fighterVideos < MostFighterVideos;
    public void IncrementFighterVideos() => fighterVideos++;
    public void FightOver() => fighterVideos = 0;

    public void AddTmpLevelComplete() => tmpLevelCompleteCount++;
}
