namespace KVNSDK;

/// <summary>
/// The desktop's replacement for the review page of a store. All stars are selected at first, because only players who like the game
/// are sent here.
/// </summary>
sealed class ReviewScreen : PageScreen
{
    int selectedStars;

    /// <summary>Raised when the player sends a rating, with the number of stars.</summary>
    public event Action<int>? Rated;

    protected override void OnCreated()
    {
        base.OnCreated();
        var stars = Parts.Find("stars")!.Children;
        for (var i = 0; i < stars.Count; i++)
        {
            var count = i + 1;
            stars[i].Get<Button>()!.Clicked += () => SelectStars(count);
        }
        SelectStars(stars.Count);
        Parts.Find("send")!.Get<Button>()!.Clicked += () =>
        {
            Object.Destroy();
            Rated?.Invoke(selectedStars);
        };
    }

    void SelectStars(int count)
    {
        selectedStars = count;
        var stars = Parts.Find("stars")!.Children;
        for (var i = 0; i < stars.Count; i++)
            stars[i].Find("Face")!.Get<Image>()!.Sprite = Assets.Find<Sprite>(i < count ? "Common/star" : "Common/star-empty");
    }
}
