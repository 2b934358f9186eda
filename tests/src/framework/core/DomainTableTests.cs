/*
 * Checks that GameFrameWorkMono reads an encrypted domain table from a file and finds domains in
 * it.
 */
using System.Text;

namespace Tests.Framework.Core;

public sealed class DomainTableTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HeadlessGame game = new(new() { BeforeFirstScene = GameFrameWorkMono.Init });
    readonly GameFrameWorkMono host = GameFrameWorkMono.GetInstance();

    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    void Load(byte[] table)
    {
        File.WriteAllBytes(folder["domains"], table);
        host.DomainTableAddress = folder["domains"];
        host.LoadDomainConfig();
        // Gives the load 20 steps to finish before a test looks at the result.
        game.Step(20);
    }

    [Fact]
    public void A_domain_comes_from_the_last_matching_row_and_an_invalid_table_is_ignored()
    {
        // The null row must be skipped, the second "g"/"b" row must win over the first, and the
        // row without BN must answer for an empty name.
        const string table = """{"Datas":[null,{"GN":"g","BN":"b","TD":"t1","RD":"r1"},{"GN":"g","BN":"b","TD":"t2","RD":"r2"},{"GN":"g","TD":"plain"}]}""";
        Load(XXTEAHelper.Encrypt(Encoding.UTF8.GetBytes(table), GameConst.FrameworkKey));
        // RTD reads the RD column, while DType.RD finds nothing. "G" shows that case matters.
        Assert.Equal(["t2", "r2", "", "plain", ""], new[]
        {
            host.GetDomain("g", DType.TD, "b"), host.GetDomain("g", DType.RTD, "b"), host.GetDomain("g", DType.RD, "b"),
            host.GetDomain("g", DType.TD, ""), host.GetDomain("G", DType.TD, "b"),
        });

        using var log = new LogLines();
        // These bytes are no valid table: one error is logged and the earlier domains stay.
        Load([1, 2, 3, 4, 5, 6, 7, 8]);
        Assert.StartsWith("加载域名错误:", Assert.Single(log));
        Assert.Equal("t2", host.GetDomain("g", DType.TD, "b"));
    }
}
