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
    public void Lines_carry_time_frame_tag_and_all_arguments()
    {
        game.Step(120);
        CLog.Log("gold", null, 3);
        Assert.Matches(@"^\[\d\d:\d\d:\d\d:\d{3}-120\]<color=#F1EB0C>\[GameTAG1:\] </color>gold, null, 3$", Last);
        CLog.NetLog("sent");
        Assert.EndsWith("-120]<color=#D95BA5>[NetWork:]sent</color>", Last);
        CLog.LogByColor(1, 0, 0, 0.5f, "red");
        Assert.EndsWith("<color=#FF0000>[GameTAG1:]red</color>", Last);
        CLog.LogProcedure("start");
        Assert.Equal("<color=#4688BC>[Fsm:]start</color>", Last);
    }

    [Fact]
    public void Another_thread_has_no_frame()
    {
        var thread = new Thread(() => CLog.Error("there"));
        thread.Start();
        thread.Join();
        Assert.EndsWith("-]there", Last);
    }

    [Fact]
    public void The_switch_silences_all_but_errors()
    {
        CLog.SetIsShowLog(false);
        Assert.Equal("关闭日志", Last);
        CLog.Log("a");
        CLog.Warning("b");
        CLog.Sys("c");
        Assert.Equal("关闭日志", Last);
        CLog.Error("d");
        Assert.EndsWith("]d", Last);
    }

    [Fact]
    public void Detailed_tags_need_a_wider_mask()
    {
        CLog.Log(LogTAG.AssetBundlesDetailed, "hidden");
        CLog.ActiveLogTag((1 << 25) - 1);
        CLog.Log(LogTAG.AssetBundlesDetailed, "shown");
        Assert.DoesNotContain(log.All, line => line.Contains("hidden"));
        Assert.Contains("shown", Last);
    }
}
