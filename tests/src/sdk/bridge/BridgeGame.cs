namespace Tests.Sdk.Bridge;

/// <summary>Base class of tests for the SDK's managers, with a game without a scene and a scripted SDK.</summary>
public abstract class BridgeGame : IDisposable
{
    private protected readonly TemporaryFolder folder = new();
    private protected readonly HeadlessGame game;
    private protected readonly ScriptedSDK sdk = [];

    protected BridgeGame()
    {
        // Other tests add this assembly to the games. That would also detect the mini-game platform that it contains.
        Utility.AssemblyUtility.GameAssemblies.RemoveAll(static name => name == "Tests");
        game = new(new() { DataFolder = folder.Path, BeforeFirstScene = Prepare });
        game.Step(2);
        sdk.Calls.Clear();
    }

    void Prepare()
    {
        Log.Filter = Secrets.MaskSecrets;
        NativeClass.SDK = sdk;
        KVNSDKManager.InitSDK();
    }

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    private protected void Receive(string method, string? data = null)
    {
        NativeMessages.SendMessage(method, data);
        game.Step(2);
    }
}
