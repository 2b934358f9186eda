/*
 * Checks how SDKToolManager reads the table of game packs and tracks their downloads. Start writes
 * the optional table, launches a game on the temporary folder and waits until the table is loaded;
 * only then can the manager be queried. The test of downloads then plays the native side, through
 * messages and through the scripted path of the pack.
 */
namespace Tests.Sdk.Bridge;

/// <summary>Tests games whose assets are in a separate pack, which is downloaded from the store.</summary>
public sealed class GameInfoTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly ScriptedSDK sdk = [];
    HeadlessGame? game;

    public void Dispose()
    {
        game?.Dispose();
        folder.Dispose();
    }

    SDKToolManager Start(string? table)
    {
        // A null table writes no file, which is a different case from a file that cannot be
        // parsed.
        if (table != null) File.WriteAllText(folder["GADConfig"], table);
        game = new(new()
        {
            ContentFolder = folder.Path,
            DataFolder = folder.Path,
            BeforeFirstScene = () =>
            {
                // The scripted SDK has to be in place before InitSDK, so that calls made during
                // the initialisation reach it as well.
                NativeClass.SDK = sdk;
                KVNSDKManager.InitSDK();
            },
        });
        var wait = Routine.Start(SDKToolManager.AwaitLoadGameInfo());
        Assert.True(game.StepUntil(() => wait.IsDone, 5));
        return SDKToolManager.Instance!;
    }

    [Theory]
    [InlineData(null)]
    [InlineData("{")]
    [InlineData("[null]")]
    public void Without_a_table_the_assets_of_all_games_are_included(string? table) =>
        Assert.Equal(GPAssetPackType.Disable, Start(table).GetGameAssetType("Rivo"));

    [Fact]
    public void A_pack_counts_as_downloading_until_its_folder_exists()
    {
        using var log = new LogLines();
        // For the duplicate name the first entry counts, so Rivo has type 2 (FastFollow), and the
        // clash is logged once. Serka is not in the table and counts as present (state 1), which
        // is why its download request never reaches the SDK.
        var tools = Start("""[{"GameIndex":1,"GameName":"Rivo","GPAssetPackType":2},{"GameName":"Rivo","GPAssetPackType":1}]""");
        Assert.Single(log, line => line.Contains("GameName=[Rivo]"));
        Assert.Equal((GPAssetPackType.FastFollow, 0, 1), (tools.GetGameAssetType("Rivo"), tools.GetGameAssetState("Rivo"), tools.GetGameAssetState("Serka")));

        var heard = new List<string>();
        tools.DownloadGoogleAssetResultCallBack += (name, code) => heard.Add($"{name} {code}");
        tools.DownloadGoogleAssetProgressEvent += (name, got, all) => heard.Add($"{name} {got}/{all}");
        tools.DownGameAsset("Serka");
        tools.DownGameAsset("Rivo");
        Assert.Equal(["downloadGoogleAsset(Rivo)"], sdk.Calls.Where(call => call.StartsWith("download")));
        // One size is a number and the other is text; both have to arrive as numbers in the
        // progress event.
        NativeMessages.SendMessage("downloadGoogleAssetScheduleCallBack", """{"moduleName":"Rivo","totalSize":1000,"downloadSize":"250"}""");
        NativeMessages.SendMessage("downloadGoogleAssetFailCallBack", """{"moduleName":"Rivo"}""");
        NativeMessages.SendMessage("downloadGoogleAssetSuccessCallBack", """{"moduleName":"Rivo"}""");
        game!.Step(2);
        Assert.Equal(["Rivo 250/1000", "Rivo 2", "Rivo 0"], heard);

        // Even the success message leaves the state at 2, since only a path from the SDK ends the
        // download. Once a path has been seen (1), losing it gives 0 and not 2 again.
        Assert.Equal(2, tools.GetGameAssetState("Rivo"));
        sdk["getGoogleAssetPath"] = "/packs/Rivo";
        Assert.Equal(1, tools.GetGameAssetState("Rivo"));
        sdk["getGoogleAssetPath"] = "";
        Assert.Equal(0, tools.GetGameAssetState("Rivo"));
    }
}
