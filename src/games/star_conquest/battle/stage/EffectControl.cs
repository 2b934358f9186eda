using System.Globalization;
using Proj_rivo.Player;

namespace Proj_rivo;

/// <summary>Lets coins fly between rewards and the gold display, and starts the shots of the support tool.</summary>
public sealed class EffectControl : ControlBase<EffectControl>, IControl
{
    const string PoolName = "moneyPool", Coin = "Model/Entity/GoldItem";
    const int PoolSize = 300;
    const float PoolTime = 10;

    SupportVolley? volley;
    NormalPool? moneyPool;
    /// <summary>The latest flight of coins to the gold display.</summary>
    CoinFlight? flight;

    bool isFlyingMoney => flight is { IsOver: false };

    public bool ActiveUpdate { get; set; }

    public void OnInit()
    {
        if (moneyPool != null) return;
        moneyPool = new();
        moneyPool.CreateObjectPool(PoolName, PoolSize, PoolTime, null, false);
    }

    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        instance = null;
        moneyPool?.DestroyObjectPool();
    }

    // Flying coins

    /// <summary>
    /// Ends the flight of coins that only show gold, because it must not keep other coins from paying some. Returns false if the flying coins pay gold.
    /// </summary>
    bool TryEndFlight()
    {
        if (flight is { PaysGold: false }) flight.PayRest();
        return !isFlyingMoney;
    }

    /// <summary>Pays the remaining gold of flying coins at once, so that others can fly.</summary>
    public void FinishFlight() => flight?.PayRest();

    /// <summary>Lets coins fly to the gold display. Does nothing while others are paying gold, because a second press must not pay again.</summary>
    public void FlyMoney(int gold, SceneObject parent, Vector3 start, bool addGold, Action? callback)
    {
        if (!TryEndFlight()) return;
        if (UIControl.I.GoldText is { IsAlive: true } text)
        {
            int.TryParse(text.Text, NumberStyles.Number, CultureInfo.InvariantCulture, out var shown);
            FlyMoney(gold, parent, start, text.Object, text, shown, addGold, callback);
            return;
        }
        if (addGold) PayOwedGold(gold);
        callback?.Invoke();
    }

    /// <summary>
    /// Moves gold from the save's owed gold to the player's gold. Both numbers change together, so a save at any moment neither loses a coin nor counts it
    /// twice.
    /// </summary>
    static void PayOwedGold(int gold)
    {
        GameModule.LocalData.OwedGold -= gold;
        PlayerControl.I.ChangeToolCount(ToolType.Gold, gold);
    }

    public void FlyMoney(int gold, SceneObject parent, Vector3 start, SceneObject target, Label goldText, int startNumber, bool addGold, Action? callback)
    {
        if (!TryEndFlight()) return;
        flight = new(this, gold, parent, start, target, goldText, startNumber, addGold, callback);
        flight.LaunchCoins();
    }

    /// <summary>One flight of coins. If it ends early, the remaining gold is paid at once. The callback is called exactly once.</summary>
    sealed class CoinFlight(EffectControl owner, int gold, SceneObject parent, Vector3 start, SceneObject target,
        Label goldText, int shown, bool addGold, Action? callback)
    {
        const float BetweenCoins = 0.025f, OutTime = 0.4f, HomeTime = 0.5f, Longest = 3;

        readonly int count = gold < 100 ? 5 : Math.Min(10, gold / 50 + 4);
        int arrived, paid;

        public bool PaysGold => addGold;
        public bool IsOver { get; private set; }

        public void LaunchCoins()
        {
            parent.Destroyed += PayRest;
            Scheduler.RunAfter(Longest, PayRest, UpdateManager.Instance);
            for (var i = 0; i < count; i++) Scheduler.RunAfter(i * BetweenCoins, Launch, parent);
        }

        void Launch() => owner.moneyPool!.Spawn(Coin, coin =>
        {
            if (IsOver || !parent.IsAlive)
            {
                owner.moneyPool.UnSpawn(coin);
                return;
            }
            PrepareCoin(coin, parent, start);
            var aside = RandomRingPoint(start.X, start.Y);
            coin.TweenPosition(new(aside, start.Z), OutTime).SetEase(Ease.CircOut).AddCompletionCallback(() => FlyToTarget(coin));
        });

        void FlyToTarget(SceneObject coin)
        {
            if (target.IsAlive) coin.TweenPosition(target.Position, HomeTime).SetEase(Ease.CircIn).AddCompletionCallback(() => OnCoinArrived(coin));
            else OnCoinArrived(coin);
        }

        void OnCoinArrived(SceneObject coin)
        {
            owner.moneyPool!.UnSpawn(coin);
            if (IsOver) return;
            if (target.IsAlive) target.TweenScale(new Vector3(1.2f, 1.2f, 1), 0.2f).AddCompletionCallback(() => target.TweenScale(1, 0.2f));
            if (++arrived == count) PayRest();
            else PayOrShowPortion(gold / count);
        }

        void PayOrShowPortion(int portion)
        {
            paid += portion;
            shown += portion;
            if (addGold) PayOwedGold(portion);
            else if (goldText.IsAlive) goldText.Text = shown.ToString();
        }

        public void PayRest()
        {
            if (IsOver) return;
            IsOver = true;
            parent.Destroyed -= PayRest;
            PayOrShowPortion(gold - paid);
            callback?.Invoke();
        }
    }

    /// <summary>
    /// Shows coins that fly from the middle of the screen to the gold display, which counts up as they arrive. The player already has the gold.
    /// </summary>
    public void ShowBoughtGold(int gold)
    {
        if (!TryEndFlight() || UIControl.I.GoldText is not { IsAlive: true } purse) return;
        var before = GameModule.LocalData.goldNum - gold;
        purse.Text = before.ToString();
        // The display may have changed while the coins were flying, for example after a purchase. Show the current number at the end.
        FlyMoney(gold, purse.Object.Parent!, GameModule.UI.UIRoot.Object.Position, purse.Object, purse, before, addGold: false, UIControl.I.RefreshTopInfoUI);
    }

    /// <summary>Shows coins that fly from the gold display to a purchase. The gold has already been paid.</summary>
    public void ShowCoinsFlyingToPurchase(SceneObject target)
    {
        const int coins = 6;
        const float betweenCoins = 0.05f, wayTime = 0.4f, endSize = 0.6f;
        if (UIControl.I.GoldText is not { IsAlive: true } purse) return;
        var parent = purse.Object;
        var goal = target.Position;
        for (var i = 0; i < coins; i++) Scheduler.RunAfter(i * betweenCoins, Launch, parent);

        void Launch() => moneyPool!.Spawn(Coin, coin =>
        {
            PrepareCoin(coin, parent, parent.Position);
            coin.TweenScale(endSize, wayTime).SetEase(Ease.QuadIn);
            coin.TweenPosition(goal, wayTime).SetEase(Ease.QuadIn).AddCompletionCallback(() => moneyPool.UnSpawn(coin));
        });
    }

    static void PrepareCoin(SceneObject coin, SceneObject parent, Vector3 position)
    {
        coin.SetParent(parent);
        coin.SetBranchLayer(parent.Layer);
        (coin.Position, coin.LocalScale) = (position, Vector3.One);
    }

    static Vector2 RandomRingPoint(float x, float y)
    {
        var (sin, cos) = MathF.SinCos(RandomHelper.Random(0, 360) * Angles.ToRadians);
        return new Vector2(x, y) + new Vector2(cos, sin) * (RandomHelper.Random(10, 20) / 10f);
    }

    // Support tool

    /// <summary>Starts a volley, unless one is running.</summary>
    [KnownOutside] public void UseSupportTool(SceneObject parent, Vector3 start, List<StarEntity> stars)
    {
        if (volley is { IsRunning: true } || stars.Count == 0) return;
        volley = new(moneyPool!, parent, start, [.. stars]);
        volley.Begin();
    }

    public void StopAllEffect() => volley?.Stop();
}
