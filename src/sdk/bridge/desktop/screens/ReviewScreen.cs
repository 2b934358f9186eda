namespace KVNSDK;

/// <summary>
/// The desktop's replacement for the review page of a store. All stars are selected at first, because only players who like the game
/// are sent here.
/// </summary>
sealed class ReviewScreen : PageScreen
{
    int given;

    /// <summary>Raised when the player sends a rating, with the number of stars.</summary>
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
