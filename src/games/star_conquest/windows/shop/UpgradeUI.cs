/*
 * Runs the shop page on which the player pays coins to raise the level of one soldier class at a
 * time. The tabs set selectedClass, and the rest follows from it: the Level reference into the
 * save, the table row with the numbers and the price, and the room shown behind the page.
 * RefreshUpgradeInfo redraws the page from these, so it has to run after a change of class or
 * level. OnUpgradeClick pays, raises the level, saves and then refreshes with effects. During the
 * guide, the page also moves the hole of the guide mask.
 */
using System.Globalization;
using Proj_rivo.Guide;
using Proj_rivo.Home;
using Proj_rivo.Player;

namespace Proj_rivo.Shop;

/// <summary>Sells the upgrades of the three soldier classes. The scene behind the page shows a soldier of the chosen class.</summary>
public sealed class UpgradeUI : BaseUI
{
    const float LookAtUpgrade = 2;

    SoldierClass selectedClass = SoldierClass.General;
    LocalDataManager localData = null!;
    Toggle tog_normal = null!, tog_attack = null!, tog_defense = null!;
    Label txt_upgradelevel = null!, txt_health = null!, txt_attack = null!, txt_occupy = null!, txt_reinforce = null!;
    Label txt_spawn = null!, txt_rise = null!, txt_spawnX2 = null!, txt_spawnX3 = null!, txt_price = null!;
    /// <summary>Labels that show how much the next level adds to each value.</summary>
    Label txt_moreSpawn = null!, txt_moreRise = null!, txt_moreX2 = null!, txt_moreX3 = null!;
    Button btn_upgrade = null!, btn_heroes = null!;
    ParticleRenderer shengji_1 = null!, shengji_2 = null!, shengji_3 = null!, shengji_4 = null!;

    protected override void InitializeComponent()
    {
        localData = GameModule.LocalData;
        tog_normal = Get<Toggle>(nameof(tog_normal));
        tog_attack = Get<Toggle>(nameof(tog_attack));
        tog_defense = Get<Toggle>(nameof(tog_defense));
        txt_upgradelevel = Get<Label>(nameof(txt_upgradelevel));
        txt_health = Get<Label>(nameof(txt_health));
        txt_attack = Get<Label>(nameof(txt_attack));
        txt_occupy = Get<Label>(nameof(txt_occupy));
        txt_reinforce = Get<Label>(nameof(txt_reinforce));
        txt_spawn = Get<Label>(nameof(txt_spawn));
        txt_rise = Get<Label>(nameof(txt_rise));
        txt_spawnX2 = Get<Label>(nameof(txt_spawnX2));
        txt_spawnX3 = Get<Label>(nameof(txt_spawnX3));
        txt_moreSpawn = Get<Label>(nameof(txt_moreSpawn));
        txt_moreRise = Get<Label>(nameof(txt_moreRise));
        txt_moreX2 = Get<Label>(nameof(txt_moreX2));
        txt_moreX3 = Get<Label>(nameof(txt_moreX3));
        txt_price = Get<Label>(nameof(txt_price));
        btn_upgrade = Get<Button>(nameof(btn_upgrade));
        btn_heroes = Get<Button>(nameof(btn_heroes));
        shengji_1 = Get<ParticleRenderer>(nameof(shengji_1));
        shengji_2 = Get<ParticleRenderer>(nameof(shengji_2));
        shengji_3 = Get<ParticleRenderer>(nameof(shengji_3));
        shengji_4 = Get<ParticleRenderer>(nameof(shengji_4));
    }

    protected override void Awake()
    {
        tog_normal.AddChange(OnNormalToggle);
        tog_attack.AddChange(OnAttackToggle);
        tog_defense.AddChange(OnDefenseToggle);
        btn_upgrade.AddClick(OnUpgradeClick);
        btn_heroes.AddClick(static () =>
        {
            GameModule.PlaySound(AudioDefine.popup);
            GameModule.UI.Show<HerosDetailUI>();
        });
        HideConstantNumbers();
        RefreshUpgradeInfo(false);
    }

    /// <summary>Hides the numbers that are the same for every upgrade, and rows in which no number is left.</summary>
    void HideConstantNumbers()
    {
        // A figure stays only if its column holds at least two different values: 1, 1, 1 leaves
        // nothing after Skip(1) and is hidden, while 1, 1, 1.2 leaves 1.2 and is shown. An empty
        // table hides it too.
        ShowIfItChanges("spawn", static upgrade => upgrade.spawnRate);
        ShowIfItChanges("rise", static upgrade => upgrade.riseRate);
        ShowIfItChanges("double", static upgrade => upgrade.SpawnX2);
        ShowIfItChanges("triple", static upgrade => upgrade.SpawnX3);

        void ShowIfItChanges(string name, Func<UpgradeConfig, double> column)
        {
            var figure = Get(name);
            figure.SetActive(GameModule.Config.dicUpgrade.Values.Select(column).Distinct().Skip(1).Any());
            // The row is checked after its figure was switched, because the figure is one of the
            // children that decide whether the row stays.
            var row = figure.Parent!;
            row.SetActive(row.Children.Any(static other => other.IsOwnActive));
        }
    }

    /// <summary>
    /// Puts the particles one step above the page's canvas, so that they are drawn over it.
    /// Inactive ones are included because RefreshUpgradeInfo keeps the effects switched off until a
    /// purchase.
    /// </summary>
    protected override void OpenLater()
    {
        base.OpenLater();
        var canvas = gameObject.Get<Canvas>()!;
        foreach (var particles in gameObject.GetAllInBranch<ParticleRenderer>(inactiveToo: true))
            (particles.SortingLayer, particles.SortingOrder) = (canvas.SortingLayer, canvas.SortingOrder + 1);
    }

    protected override void VisibleImp(bool visible)
    {
        base.VisibleImp(visible);
        // Hiding the page also has to clear the scene behind it and close the heroes window that
        // was opened from here; -1 is passed in place of a room index.
        if (!visible)
        {
            GameControl.I.ShowUpgradeScene(-1);
            GameModule.UI.Close<HerosDetailUI>();
            return;
        }
        RefreshUpgradeInfo(false);
        GameControl.I.ShowUpgradeScene(selectedClass.RoomIndex);
        if (!UpgradeControl.I.isInGuide) return;
        // Select the class of the lesson, because the lesson covers the tabs.
        tog_normal.IsOn = true;
        GameModule.UI.GetUI<GuideMaskUI>()?.SetHoleRect(btn_upgrade.Object.RectTransform!, 1);
    }

    /// <summary>The level of the selected class in the save.</summary>
    ref int Level => ref localData.GetNumber(selectedClass.Level);

    // Numbers of the chosen soldier class

    public void RefreshUpgradeInfo(bool playEffects)
    {
        var highest = UpgradeControl.I.MaxLevel;
        // A save may contain a level that is no longer in the table.
        var level = Math.Min(Level, highest);
        // The limit applies to the display only and leaves the save as it is. With 30 levels, a
        // saved 35 is shown as 30 and counts as the highest, which hides the upgrade button.
        var isHighest = level == highest;
        txt_upgradelevel.Text = isHighest ? GameModule.Lang.Get("upgrade/17") : $"{GameModule.Lang.Get("upgrade/13")} {level}";
        btn_upgrade.Object.SetActive(!isHighest);
        Get("highest").SetActive(isHighest);
        btn_heroes.Object.SetActive(localData.UnlockHeroUI);
        foreach (var particles in (ReadOnlySpan<ParticleRenderer>)[shengji_1, shengji_2, shengji_3, shengji_4]) particles.Object.SetActive(false);
        // Without a table row for this level, the numbers and the price keep their previous texts,
        // and the effects stay off.
        if (selectedClass.FindUpgrade(level) is not { } row) return;

        // Remember the old texts before they are overwritten; Shine compares them with the new
        // ones, so that an effect appears only beside a number that has changed.
        var (spawnBefore, riseBefore, doubleBefore, tripleBefore) = (txt_spawn.Text, txt_rise.Text, txt_spawnX2.Text, txt_spawnX3.Text);
        if (GameModule.Config.dicShip.GetValueOrDefault(selectedClass.Id) is { } soldier)
        {
            txt_health.Text = soldier.hp.ToString();
            txt_attack.Text = soldier.attack.ToString();
            txt_occupy.Text = soldier.occupy.ToString();
            txt_reinforce.Text = soldier.reinforce.ToString();
        }
        txt_spawn.Text = FormatNumber(row.spawnRate);
        txt_rise.Text = FormatNumber(row.riseRate);
        txt_spawnX2.Text = $"{row.SpawnX2}%";
        txt_spawnX3.Text = $"{row.SpawnX3}%";
        ShowNextLevelGains(row, isHighest ? null : selectedClass.FindUpgrade(level + 1));
        if (playEffects)
        {
            Shine(shengji_1, spawnBefore, txt_spawn);
            Shine(shengji_2, riseBefore, txt_rise);
            Shine(shengji_3, doubleBefore, txt_spawnX2);
            Shine(shengji_4, tripleBefore, txt_spawnX3);
        }
        txt_price.ShowPriceAndAffordability((int)row.price);

        static void Shine(ParticleRenderer particles, string before, Label now) => particles.Object.SetActive(now.Text != before);
    }

    /// <summary>
    /// Uses the invariant culture, so that 1.5 has a decimal point whatever the language of the
    /// device.
    /// </summary>
    static string FormatNumber(double value) => value.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Without a next row, the current row is compared with itself, so that the gains are 0 and the
    /// labels become empty. A negative gain is not shown either.
    /// </summary>
    void ShowNextLevelGains(UpgradeConfig now, UpgradeConfig? next)
    {
        next ??= now;
        // Rounding removes the error of binary fractions: 1.2 - 1.1 gives 0.09999999999999987,
        // which becomes 0.1 and is shown as "+0.1".
        Show(txt_moreSpawn, Math.Round(next.spawnRate - now.spawnRate, 3), "");
        Show(txt_moreRise, Math.Round(next.riseRate - now.riseRate, 3), "");
        Show(txt_moreX2, next.SpawnX2 - now.SpawnX2, "%");
        Show(txt_moreX3, next.SpawnX3 - now.SpawnX3, "%");

        static void Show(Label label, double more, string unit) => label.Text = more > 0 ? $"+{FormatNumber(more)}{unit}" : "";
    }

    // Input

    public void OnNormalToggle(bool on, Toggle toggle) => SelectClass(on, SoldierClass.General);
    public void OnAttackToggle(bool on, Toggle toggle) => SelectClass(on, SoldierClass.Attack);
    public void OnDefenseToggle(bool on, Toggle toggle) => SelectClass(on, SoldierClass.Defense);

    /// <summary>
    /// Ignores the tab that is being switched off. The class must be stored before the refresh,
    /// because Level and the table row are looked up through it.
    /// </summary>
    void SelectClass(bool on, SoldierClass soldierClass)
    {
        if (!on) return;
        selectedClass = soldierClass;
        RefreshUpgradeInfo(false);
        GameModule.PlaySound(AudioDefine.popup);
        GameControl.I.ShowUpgradeScene(soldierClass.RoomIndex);
    }

    /// <summary>Hides the guide for <see cref="LookAtUpgrade"/> seconds, so that the player sees the first upgrade, and then points at the home tab.</summary>
    void PointAtHomeTabAfterDelay()
    {
        GameModule.UI.GetUI<GuideMaskUI>()?.SetVisible(false);
        Scheduler.RunAfter(LookAtUpgrade, static () =>
        {
            // Both windows are looked up again when the time is up, since either may have been
            // closed meanwhile; then the guide is left as it is.
            if (GameModule.UI.GetUI<GuideMaskUI>() is not { } mask || GameModule.UI.GetUI<MenuTabUI>()?.GetMainBtnRect() is not { } home) return;
            mask.SetVisible(true);
            mask.SetHoleRect(home, 2);
        }, gameObject);
    }

    public void OnUpgradeClick()
    {
        // The row of the current level holds the price of leaving it: going from level 3 to 4
        // costs the price in row 3. Nothing is sold at the highest level or without a row.
        if (Level >= UpgradeControl.I.MaxLevel || selectedClass.FindUpgrade(Level) is not { } row) return;
        // The fraction is cut off here just as in RefreshUpgradeInfo, so the player pays the price
        // that is displayed.
        var price = (int)row.price;
        if (!PlayerControl.I.TryPayForPurchase(price, btn_upgrade.Object)) return;
        GameModule.PlaySound(AudioDefine.upgradeUI_upgrade);
        // Level is a reference into the save data, so this raises the stored number itself; OnSave
        // below then stores it together with the payment.
        var level = ++Level;
        if (selectedClass == SoldierClass.General && UpgradeControl.I.isInGuide) PointAtHomeTabAfterDelay();
        GameModule.ADHelper.ReportUpgrade(selectedClass.Name, level);
        MsgDispatcher.SendMessage(GlobalEventType.Upgrade);
        GameModule.ADHelper.ReportToolCost(ItemHelper.CoinItemId, 1, price, localData.goldNum);
        localData.OnSave();
        GameControl.I.CelebrateUpgrade(selectedClass.RoomIndex);
        // This must come after the level was raised and while the labels still show the old
        // numbers, because the effects depend on the difference.
        RefreshUpgradeInfo(true);
    }
}
