namespace Tests.Sdk.Bridge;

/// <summary>What the desktop's SDK shows besides adverts.</summary>
public sealed class DesktopPageTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HeadlessGame game;

    public DesktopPageTests()
    {
        game = new(GameApp.Options(folder.Path));
        Assert.True(game.StepUntil(() => Scenes.Active.Name == "SampleScene"));
    }

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    void Tap(string name)
    {
        game.Step(30);
        game.Tap(Scenes.Find(name)!);
        game.Step(5);
    }

    [Fact]
    public void A_page_is_read_and_closed()
    {
        SDKToolManager.Instance!.GotoPrivacyPolicyStatic();
        game.Step(5);
        Assert.True(Intermission.IsOn);
        Tap("BtnClose");
        Assert.False(Intermission.IsOn);
    }

    [Fact]
    public void The_store_asks_and_grants()
    {
        var bought = new List<string>();
        IapManager.Instance!.OpenShop([new("gold", "store.gold", "Gold", "", "1.00", "¥")], bought.Add);
        IapManager.Instance.IapImp!.RequestBuyProduct("gold", "", 1, false);
        Tap("BtnFalse");
        Assert.Empty(bought);
        IapManager.Instance.IapImp.RequestBuyProduct("gold", "", 1, false);
        Tap("BtnTrue");
        Assert.Equal(["gold"], bought);
    }

    [Fact]
    public void A_share_can_be_pasted()
    {
        Assert.True(SDKExtension.IsOpen(SDKOpenFunction.ShowShare, false));
        AppUserManager.Instance!.ShowShareApp(0, "Toy Battles", "Come and play!");
        Assert.Equal("Toy Battles\nCome and play!", Clipboard.Text);
    }
}
