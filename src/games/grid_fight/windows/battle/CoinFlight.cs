namespace Proj_serka.Battle;

/// <summary>Animates coins that fly in arcs from the place where they were earned to a purse.</summary>
public sealed class CoinFlight : Component
{
    const float Time = 0.55f, Pause = 0.05f, StartSpread = 70, ArcHeight = 90, PulseScale = 1.3f, PulseTime = 0.16f;
    const int MaxCoins = 16;

    sealed class Coin(RectTransform picture)
    {
        public readonly RectTransform Picture = picture;
        public Vector2 From, ArcPoint;
        public RectTransform Purse = null!;
        public float Age;
    }

    readonly List<Coin> flying = [];
    readonly Stack<Coin> idle = [];
    RectTransform? pulsingPurse;
    Tween? pulse;

    /// <summary>Template object that is copied for each coin.</summary>
    public SceneObject? Pattern { get; set; }

    /// <summary>Lets coins fly to a purse. `from` is relative to this component's object. Fewer coins start if many are already flying.</summary>
    public void LaunchCoins(Vector2 from, RectTransform purse, int count = 1)
    {
        for (var i = 0; i < count && flying.Count < MaxCoins; i++)
        {
            var coin = idle.Count > 0 ? idle.Pop() : new(Pattern!.Clone(Object).RectTransform!);
            var start = from + (count > 1 ? new Vector2(RandomHelper.Random(-100, 100), RandomHelper.Random(-100, 100)) / 100 * StartSpread : default);
            var middle = (start + GetPursePosition(purse)) / 2;
            (coin.From, coin.ArcPoint, coin.Purse, coin.Age) =
                (start, middle + new Vector2(RandomHelper.Random(-100, 100) / 100f * ArcHeight, -ArcHeight / 2), purse, -i * Pause);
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
                var (from, to) = (Vector2.Lerp(coin.From, coin.ArcPoint, share), Vector2.Lerp(coin.ArcPoint, GetPursePosition(coin.Purse), share));
                coin.Picture.AnchoredPosition = Vector2.Lerp(from, to, share);
                continue;
            }
            flying.RemoveAt(i);
            coin.Picture.Object.SetActive(false);
            idle.Push(coin);
            if (coin.Purse.IsAlive && pulse is not { IsPlaying: true }) PulsePurse(coin.Purse);
        }
    }

    void PulsePurse(RectTransform purse)
    {
        if (purse == pulsingPurse) pulse!.Restart();
        if (pulse is { IsPlaying: true }) return;
        (pulsingPurse, pulse) = (purse, purse.Object.TweenScale(1, PulseTime).SetAndApplyStart(new(PulseScale)).SetReusable());
    }
}
