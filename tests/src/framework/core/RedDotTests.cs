/*
 * Checks that a red dot is visible while a trigger of one of its types reports something new. The
 * attribute ties a trigger to a game name and a type number, and the module looks for triggers in
 * the listed assemblies. The tests therefore add their own assembly to that static list and remove
 * it in Dispose.
 */
namespace Tests.Framework.Core;

[RedDotTrigger("Dots", 3)]
public sealed class NeverNew : RedDotTriggerBase;

[RedDotTrigger("Dots", 7)]
sealed class NewWhileSaidSo : RedDotTriggerBase
{
    public static bool IsNew { get; set; }
    public override bool ShowRedDot(RedDotArgsBase? args) => IsNew;
}

/// <summary>
/// It has the same number as the trigger above but belongs to another game. If it were used, the
/// dot would be visible from the start.
/// </summary>
[RedDotTrigger("Another game", 7)]
public sealed class AlwaysNewElsewhere : RedDotTriggerBase
{
    public override bool ShowRedDot(RedDotArgsBase? args) => true;
}

public sealed class RedDotTests : IDisposable
{
    readonly HeadlessGame game = new(new());

    sealed class Dot : RedDotItemBase
    {
        public int Refreshes { get; private set; }
        /// <summary>
        /// Type 7 is listed twice, yet the two notifications below refresh the dot only once in
        /// total.
        /// </summary>
        protected override void SaveRedDotTyoes() => redDotTypes = [3, 7, 7];
        protected override void RefreshRedDot(bool show) => Refreshes++;
    }

    public RedDotTests() => Utility.AssemblyUtility.GameAssemblies.Add("Tests");

    public void Dispose()
    {
        Utility.AssemblyUtility.GameAssemblies.Remove("Tests");
        game.Dispose();
    }

    [Fact]
    public void A_red_dot_is_visible_while_one_of_its_types_has_something_new()
    {
        AppSetting.MineGameName = "Dots";
        var module = GameFrameEntry.GetModule<RedDotModule>();
        GameFrameEntry.Initialize(module);
        GameFrameEntry.Start();
        NewWhileSaidSo.IsNew = false;
        var dot = new SceneObject("dot").Add<Dot>();
        game.Step();
        Assert.Equal((false, 1), (dot.IsShown, dot.Refreshes));

        NewWhileSaidSo.IsNew = true;
        module.NotifyAll(3);
        module.NotifyAll(7);
        Assert.Equal((true, 2), (dot.IsShown, dot.Refreshes));

        // A destroyed dot must no longer be notified, so its count stays at 2.
        dot.Object.Destroy();
        NewWhileSaidSo.IsNew = false;
        module.NotifyAll(7);
        Assert.Equal(2, dot.Refreshes);
    }
}
