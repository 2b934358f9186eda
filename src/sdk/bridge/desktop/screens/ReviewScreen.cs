namespace KVNSDK;

/// <summary>The desktop's store, where a player rates the game. Who comes here likes it, so all stars shine at first.</summary>
sealed class ReviewScreen : PageScreen
{
    int given;

    /// <summary>Told the stars, unless the player leaves without a word.</summary>
    public event Action<int>? Rated;

    protected override void OnCreated()
    {
        base.OnCreated();
        var stars = Parts.Find("stars")!.Children;
        given = stars.Count;
        for (var i = 0; i < stars.Count; i++)
        {
            var count = i + 1;
            stars[i].Get<Button>()!.Clicked += () => Give(count);
        }
        Parts.Find("send")!.Get<Button>()!.Clicked += () =>
        {
            Object.Destroy();
            Rated?.Invoke(given);
        };
    }

    void Give(int count)
    {
        given = count;
        var stars = Parts.Find("stars")!.Children;
        for (var i = 0; i < stars.Count; i++)
            stars[i].Get<Image>()!.Sprite = Assets.Find<Sprite>(i < count ? "Common/star" : "Common/star-empty");
    }
}
