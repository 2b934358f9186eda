namespace Proj_serka.Battle;

/// <summary>Animates coins that fly in arcs from the place where they were earned to the purse.</summary>
public sealed class CoinFlight : Component
{
    const float Time = 0.55f, Pause = 0.05f, StartSpread = 70, ArcHeight = 90, PulseScale = 1.3f, PulseTime = 0.16f;
    const int MaxCoins = 16;

    sealed class Coin(RectTransform picture)
    {
        public readonly RectTransform Picture = picture;
        public Vector2 From, ArcPoint;
        public float Age;
    }

    readonly List<Coin> flying = [];
    readonly Stack<Coin> idle = [];
    Tween? pulse;

    /// <summary>Template object that is copied for each coin.</summary>
    public SceneObject? Pattern { get; set; }
    /// <summary>Destination of all coins. Set by the window.</summary>
    public SceneObject Purse { get; set; } = null!;

    Vector2 PursePosition => Object.ToLocal(Purse.Position).AsVector2();

    /// <summary>Lets coins fly to the purse. `from` is relative to this component's object. Fewer coins start if many are already flying.</summary>
    public void LaunchCoins(Vector2 from, int count = 1)
    {
        for (var i = 0; i < count && flying.Count < MaxCoins; i++)
        {
            var coin = idle.Count > 0 ? idle.Pop() : new(Pattern!.Clone(Object).RectTransform!);
            var start = from + (count > 1 ? new Vector2(RandomHelper.Random(-100, 100), RandomHelper.Random(-100, 100)) / 100 * StartSpread : default);
            var middle = (start + PursePosition) / 2;
            (coin.From, coin.ArcPoint, coin.Age) =
                (start, middle + new Vector2(RandomHelper.Random(-100, 100) / 100f * ArcHeight, -ArcHeight / 2), -i * Pause);
            coin.Picture.AnchoredPosition = start;
            coin.Picture.Object.SetActive(true);
            flying.Add(coin);
        }
    }

    protected override void OnFrame()
    {
        for (var i = flying.Count - 1; i >= 0; i--)
        {
            var coin = flying[i];
            coin.Age += Clock.Delta;
            if (coin.Age < Time)
            {
                var share = Ease.SineInOut.GetProgress(Math.Max(coin.Age, 0) / Time);
                var (from, to) = (Vector2.Lerp(coin.From, coin.ArcPoint, share), Vector2.Lerp(coin.ArcPoint, PursePosition, share));
                coin.Picture.AnchoredPosition = Vector2.Lerp(from, to, share);
                continue;
            }
            flying.RemoveAt(i);
            coin.Picture.Object.SetActive(false);
            idle.Push(coin);
            if (pulse is not { IsPlaying: true }) PulsePurse();
        }
    }

    /// <summary>Enlarges the purse for a moment. The same tween is reused, because coins arrive again and again during a fight.</summary>
    void PulsePurse()
    {
        if (pulse == null) pulse = Purse.TweenScale(1, PulseTime).SetAndApplyStart(new(PulseScale)).SetReusable();
        else pulse.Restart();
    }
}
