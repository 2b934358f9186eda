namespace Proj_serka.Battle;

/// <summary>Animates coins that fly in arcs from the place where they were earned to a purse.</summary>
public sealed class CoinFlight : Component
{
    const float Time = 0.55f, Pause = 0.05f, Burst = 70, Bend = 90, Swallow = 1.3f, SwallowTime = 0.16f;
    const int Most = 16;

    sealed class Coin(RectTransform picture)
    {
        public readonly RectTransform Picture = picture;
        public Vector2 From, Over;
        public RectTransform Purse = null!;
        public float Age;
    }

    readonly List<Coin> flying = [];
    readonly Stack<Coin> idle = [];
    RectTransform? swallower;
    Tween? swallowing;

    /// <summary>Template object that is copied for each coin.</summary>
    public SceneObject? Pattern { get; set; }

    /// <summary>Lets coins fly to a purse. `from` is relative to this component's object. Fewer coins start if many are already flying.</summary>
    public void LaunchCoins(Vector2 from, RectTransform purse, int count = 1)
    {
        for (var i = 0; i < count && flying.Count < Most; i++)
        {
            var coin = idle.Count > 0 ? idle.Pop() : new(Pattern!.Clone(Object).RectTransform!);
            var start = from + (count > 1 ? new Vector2(RandomHelper.Random(-100, 100), RandomHelper.Random(-100, 100)) / 100 * Burst : default);
            var middle = (start + GetPursePosition(purse)) / 2;
            (coin.From, coin.Over, coin.Purse, coin.Age) =
                (start, middle + new Vector2(RandomHelper.Random(-100, 100) / 100f * Bend, -Bend / 2), purse, -i * Pause);
            coin.Picture.AnchoredPosition = start;
            coin.Picture.Object.SetActive(true);
            flying.Add(coin);
        }
    }

    Vector2 GetPursePosition(RectTransform purse) => Object.ToLocal(purse.Object.Position) is var place ? new(place.X, place.Y) : default;

    protected override void OnFrame()
    {
        for (var i = flying.Count - 1; i >= 0; i--)
        {
            var coin = flying[i];
            coin.Age += Clock.Delta;
            if (coin.Age < Time && coin.Purse.IsAlive)
            {
                var share = Ease.SineInOut.GetProgress(Math.Max(coin.Age, 0) / Time);
                var place = Vector2.Lerp(Vector2.Lerp(coin.From, coin.Over, share), Vector2.Lerp(coin.Over, GetPursePosition(coin.Purse), share), share);
                coin.Picture.AnchoredPosition = place;
                continue;
            }
            flying.RemoveAt(i);
            coin.Picture.Object.SetActive(false);
            idle.Push(coin);
            if (coin.Purse.IsAlive && swallowing is not { IsPlaying: true }) PulsePurse(coin.Purse);
        }
    }

    void PulsePurse(RectTransform purse)
    {
        if (purse == swallower) swallowing!.Restart();
        if (swallowing is { IsPlaying: true }) return;
        (swallower, swallowing) = (purse, purse.Object.TweenScale(1, SwallowTime).SetAndApplyStart(new(Swallow)).SetReusable());
    }
}
