/*
 * Checks the format of CLog's lines, and which of them pass the on/off switch and the tag mask.
 * xUnit creates the class anew for each test, so each has its own game and collected lines.
 */
namespace Tests.Framework.Core;

public sealed class CLogTests : IDisposable
{
    readonly HeadlessGame game = new(new() { BeforeFirstScene = GameFrameWorkMono.Init });
    readonly LogLines log = new();

    public void Dispose()
    {
        log.Dispose();
        game.Dispose();
    }

    string Last => log.All[^1];

    [Fact]
    public void A_log_line_contains_time_frame_tag_and_all_arguments()
    {
        // The 120 steps account for the "-120" expected after the time.
        game.Step(120);
        CLog.Log("gold", null, 3);
        Assert.Matches(@"^\[\d\d:\d\d:\d\d:\d{3}-120\]<color=#F1EB0C>\[GameTAG1:\] </color>gold, null, 3$", Last);
        CLog.NetLog("sent");
        Assert.EndsWith("-120]<color=#D95BA5>[NetWork:]sent</color>", Last);
        // The alpha of 0.5 does not show up in the colour.
        CLog.LogByColor(1, 0, 0, 0.5f, "red");
        Assert.EndsWith("<color=#FF0000>[GameTAG1:]red</color>", Last);
        CLog.LogProcedure("start");
        Assert.Equal("<color=#4688BC>[Fsm:]start</color>", Last);
    }

    [Fact]
    public void Lines_of_other_threads_have_no_frame_number()
    {
        // Join makes sure that the line is written before it is checked.
        var thread = new Thread(() => CLog.Error("there"));
        thread.Start();
        thread.Join();
        Assert.EndsWith("-]there", Last);
    }

    [Fact]
    public void With_the_log_switched_off_only_errors_are_written()
    {
        CLog.SetIsShowLog(false);
        // Switching off writes this line itself, so it stays the last one until an error follows.
        Assert.Equal("关闭日志", Last);
        CLog.Log("a");
        CLog.Warning("b");
        CLog.Sys("c");
        Assert.Equal("关闭日志", Last);
        CLog.Error("d");
        Assert.EndsWith("]d", Last);
    }

    [Fact]
    public void Detailed_lines_are_only_written_with_their_tag_in_the_mask()
    {
        CLog.Log(LogTAG.AssetBundlesDetailed, "hidden");
        // Sets bits 0 to 24, which is 33554431.
        CLog.ActiveLogTag((1 << 25) - 1);
        CLog.Log(LogTAG.AssetBundlesDetailed, "shown");
        Assert.DoesNotContain(log.All, line => line.Contains("hidden"));
        Assert.Contains("shown", Last);
    }
}
