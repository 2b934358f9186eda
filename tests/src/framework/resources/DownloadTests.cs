/*
 * Exercises DownloadManager with real transfers from a GameServer that runs beside a headless
 * game. The constructor writes the files to serve and an existing target file, and turns the
 * manager's start, success and failure events into lines of one list. Tests queue downloads, step
 * the game so that they progress, and compare the lines and the files on disk; faults injected
 * into the server make transfers fail. The list grows for the whole test, so the counts given to
 * WaitForResults are totals, not additions. Some tests drive a download helper, the speed counter
 * or ResourcesModule instead.
 */
using Serving;

namespace Tests.Framework.Resources;

public sealed class DownloadTests : IDisposable
{
    const string Old = "the good old one";

    readonly TemporaryFolder content = new(), local = new();
    readonly GameServer server;
    readonly HeadlessGame game = new(new() { BeforeFirstScene = APPInfo.InitializeApp });
    readonly List<string> events = [];

    public DownloadTests()
    {
        server = new() { ContentFolder = content.Path };
        File.WriteAllBytes(content["large"], Large);
        foreach (var name in (string[])["a", "b", "c"]) File.WriteAllText(content[name], "new " + name);
        File.WriteAllText(Target, Old);
        // Without user data the middle part is empty, so a failure line reads "failure", two
        // spaces and the message. The expected texts below depend on that.
        Downloads.DownloadStart += (_, args) => events.Add("start " + args.UserData);
        Downloads.DownloadSuccess += (_, args) => events.Add($"success {args.UserData} {args.CurrentLength}");
        Downloads.DownloadFailure += (_, args) => events.Add($"failure {args.UserData} {args.ErrorMessage}");
    }

    public void Dispose()
    {
        game.Dispose();
        server.Dispose();
        content.Dispose();
        local.Dispose();
    }

    /// <summary>
    /// The values begin 0, 0, 1, 2, 3 and repeat only every 2048 bytes, because 2048 * 7 / 8 is
    /// 1792, a multiple of 256. A piece that is missing or shifted by less than that shows up in a
    /// comparison.
    /// </summary>
    static byte[] Large { get; } = [.. Enumerable.Range(0, 3_000_000).Select(static i => (byte)(i * 7 >> 3))];
    static DownloadManager Downloads => DownloadManager.Instance;
    string Target => local["target"];
    string GetAddress(string file) => $"{server.ContentAddress}/{file}";

    /// <summary>
    /// Counts successes and failures together, by leaving out the start lines. The event list is
    /// joined after the waiting has ended, so the message of a failed assertion shows what had
    /// happened by then.
    /// </summary>
    void WaitForResults(int count, float mostSeconds = 30) =>
        Assert.True(game.StepUntil(() => events.Count(static line => !line.StartsWith("start", StringComparison.Ordinal)) >= count, mostSeconds),
            string.Join('\n', events));

    [Fact]
    public void Downloads_start_by_priority_and_arrive_complete()
    {
        // Nothing may start while the queue is being filled, or the order of adding would decide
        // instead of the priority. With priorities 5, 5, 2 and 1 the order is b, c, a, large:
        // equal ones keep the order in which they were added, and a moves ahead of large through
        // its changed priority.
        Downloads.Paused = true;
        var moved = Downloads.AddDownload(local["new/folder/a"], GetAddress("a"), (object)"a");
        Downloads.AddDownload(local["b"], GetAddress("b"), 5, "b");
        Downloads.AddDownload(local["c"], GetAddress("c"), 5, "c");
        Downloads.AddDownload(Target, GetAddress("large"), 1, "large");
        Downloads.ChangeDownTaskPriority(moved, 2);
        Assert.Equal(moved, Downloads.HaveDownTask(GetAddress("a")));
        game.Step(5);
        Assert.Empty(events);

        Downloads.Paused = false;
        WaitForResults(4);
        Assert.Equal(["start b", "start c", "start a", "start large"], events.Take(4));
        Assert.Contains("success large 3000000", events);
        Assert.Equal(Large, File.ReadAllBytes(Target));
        Assert.Equal("new a", File.ReadAllText(local["new/folder/a"]));
        Assert.Equal(-1, Downloads.HaveDownTask(GetAddress("a")));
        Assert.Empty(Directory.GetFiles(local.Path, "*.download"));

        Assert.True(Downloads.CurrentSpeed > 0);
        game.Step(60, 0.2f);
        Assert.Equal(0, Downloads.CurrentSpeed);
    }

    [Theory]
    [InlineData(Fault.BreakOff, "")]
    [InlineData(Fault.HttpError, "500")]
    [InlineData(Fault.Stall, "Timeout")]
    [InlineData(null, "404")]
    public void A_failed_download_leaves_the_target_file_unchanged(Fault? fault, string error)
    {
        // Only the stalled transfer has to run into the timeout, so it alone gets a short one. The
        // case without a fault asks for a file that the server does not have.
        Downloads.Timeout = fault == Fault.Stall ? 1 : 300;
        if (fault is { } wrong) server.InjectFault("/content/large", wrong);
        Downloads.AddDownload(Target, GetAddress(fault == null ? "nothing" : "large"));
        WaitForResults(1);
        Assert.StartsWith("failure  " + error, events[1]);
        Assert.Equal(Old, File.ReadAllText(Target));

        // The next download doesn't continue the broken one.
        server.ClearFaults();
        Downloads.Timeout = 300;
        Downloads.AddDownload(Target, GetAddress("large"));
        // The total is two because the first failure is still in the list.
        WaitForResults(2);
        Assert.Equal(Large, File.ReadAllBytes(Target));
    }

    [Fact]
    public void A_download_to_an_invalid_path_fails_without_blocking_others()
    {
        Directory.CreateDirectory(local["folder"]);
        // Target is a file, so no folder can be made below it and this download fails without a
        // start event. The next one names an existing folder: it starts, and fails later.
        Downloads.AddDownload(Path.Combine(Target, "below a file"), GetAddress("a"), (object)"below");
        Downloads.AddDownload(local["folder"], GetAddress("a"), (object)"folder");
        WaitForResults(2);
        Assert.Equal(["failure below", "start folder", "failure folder"], events.Select(static line => string.Join(' ', line.Split(' ')[..2])));
        game.Step(2);
        // Both agents must be free again, including the one whose download failed before it
        // started; an agent left busy would hold up later downloads.
        Assert.Equal((0, 2), (Downloads.WorkingAgentCount, Downloads.FreeAgentCount));
        Assert.Empty(Directory.GetFiles(local.Path, "*.download"));
    }

    [Fact]
    public void Five_hundred_failed_downloads_leave_all_targets_unchanged()
    {
        server.InjectFault("/content/", Fault.BreakOff);
        var targets = Enumerable.Range(0, 20).Select(i => local["target" + i]).ToArray();
        foreach (var target in targets) File.WriteAllText(target, Old);
        // Each of the 20 targets gets 25 downloads, so one file is the target of several tasks in
        // the queue, and its old text has to outlast every failure.
        for (var i = 0; i < 500; i++) Downloads.AddDownload(targets[i % 20], GetAddress("a"));
        WaitForResults(500, 300);
        Assert.DoesNotContain(events, static line => line.StartsWith("success", StringComparison.Ordinal));
        Assert.All(targets, static target => Assert.Equal(Old, File.ReadAllText(target)));
        game.Step(2);
        Assert.Equal((0, 0), (Downloads.WorkingAgentCount, Downloads.WaitingTaskCount));
    }

    [Fact]
    public void At_most_21_downloads_run_at_once_and_removed_ones_raise_no_event()
    {
        server.InjectFault("/content/", Fault.Stall);
        var ids = Enumerable.Range(0, 30).Select(i => Downloads.AddDownload(local["file" + i], GetAddress("a"))).ToArray();
        game.Step(5);
        Assert.Equal((21, 9), (Downloads.WorkingAgentCount, Downloads.WaitingTaskCount));
        Assert.True(Downloads.RemoveDownload(ids[0]));
        Assert.False(Downloads.RemoveDownload(ids[0]));
        // This runs before the next step, so the place freed by the first removal is not filled
        // from the nine waiting tasks. The 21 lines expected at the end are therefore the start
        // events alone, with none for a removal.
        Downloads.RemoveAllDownloads();
        Assert.Empty(Downloads.GetAllDownloadInfos());
        game.Step(5);
        Assert.Equal(21, events.Count);
    }

    [Fact]
    public void Handlers_that_throw_or_restart_the_download_block_nothing()
    {
        server.InjectFault("/content/a", Fault.HttpError, times: 2);
        // The fault applies twice, so the results are a failure, a failure of the repeated
        // download and a success of 5 bytes, the length of "new a". This handler is added before
        // the throwing one and so queues the repetition first.
        Downloads.DownloadFailure += (_, args) => Downloads.AddDownload(args.DownloadPath!, args.DownloadUri!, "again");
        Downloads.DownloadFailure += (_, _) => throw new InvalidOperationException("A handler's own fault.");
        Downloads.AddDownload(Target, GetAddress("a"));
        WaitForResults(3);
        Assert.Equal("success again 5", events[^1]);
        Assert.Equal(-1, Downloads.HaveDownTask(GetAddress("a")));
        game.Step(2);
        Assert.Equal(0, Downloads.WorkingAgentCount);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void A_handler_of_DownloadStart_can_remove_the_download(bool all)
    {
        void RemoveDownloads(object? sender, DownloadStartEventArgs args)
        {
            if (all) Downloads.RemoveAllDownloads();
            else Downloads.RemoveDownload(args.SerialId);
        }
        Downloads.DownloadStart += RemoveDownloads;
        for (var i = 0; i < 3; i++) Downloads.AddDownload(Target, GetAddress("a"));
        game.Step(10);
        // The constructor's handler was added first and records each start before the removal.
        // Removing one at a time lets all three start; removing all during the first start leaves
        // the other two without an event.
        Assert.Equal(all ? 1 : 3, events.Count);
        Assert.Equal((0, 3, 0), (Downloads.WorkingAgentCount, Downloads.FreeAgentCount, Downloads.WaitingTaskCount));

        // With the handler still attached, the last download would be removed at its start as
        // well.
        Downloads.DownloadStart -= RemoveDownloads;
        Downloads.AddDownload(Target, GetAddress("a"));
        WaitForResults(1);
        Assert.Equal("new a", File.ReadAllText(Target));
    }

    [Theory]
    [InlineData("", "http://127.0.0.1/a", "Download path is invalid.")]
    [InlineData("file", "", "Download uri is invalid.")]
    [InlineData("file", "file:///etc/hostname", "Download uri is invalid.")]
    [InlineData("file", "ftp://127.0.0.1/a", "Download uri is invalid.")]
    public void Downloads_need_a_path_and_a_web_address(string path, string address, string refusal)
    {
        Assert.Equal(refusal, Assert.Throws<GameFrameworkException>(() => Downloads.AddDownload(path, address)).Message);
        Assert.Equal(0, Downloads.WaitingTaskCount);
    }

    /// <summary>
    /// Reports three received bytes but a complete length of four, all within the call to Download,
    /// so the manager sees a finished transfer whose file is too short. The events are raised
    /// without a null check and need subscribers before Download is called.
    /// </summary>
    sealed class ForgetfulHelper : IDownloadAgentHelper
    {
        public event EventHandler<DownloadAgentHelperUpdateBytesEventArgs>? DownloadAgentHelperUpdateBytes;
        public event EventHandler<DownloadAgentHelperUpdateLengthEventArgs>? DownloadAgentHelperUpdateLength;
        public event EventHandler<DownloadAgentHelperCompleteEventArgs>? DownloadAgentHelperComplete;
        public event EventHandler<DownloadAgentHelperErrorEventArgs>? DownloadAgentHelperError { add { } remove { } }

        public void Download(string uri, object? userData)
        {
            DownloadAgentHelperUpdateBytes!(this, DownloadAgentHelperUpdateBytesEventArgs.Create([1, 2, 3], 0, 3));
            DownloadAgentHelperUpdateLength!(this, DownloadAgentHelperUpdateLengthEventArgs.Create(3));
            DownloadAgentHelperComplete!(this, DownloadAgentHelperCompleteEventArgs.Create(4));
        }

        public void Download(string uri, int fromPosition, object? userData) { }
        public void Download(string uri, int fromPosition, int toPosition, object? userData) { }
        public void Reset() { }
        public void Shutdown() { }
    }

    [Fact]
    public void An_incomplete_file_is_deleted()
    {
        Downloads.AddDownloadAgentHelper(new ForgetfulHelper());
        Downloads.AddDownload(Target, GetAddress("a"));
        game.Step(3);
        Assert.Equal(["start ", "failure  Internal download error."], events);
        // The target is the only file left in the folder, so the partial file is gone and the old
        // text was not replaced.
        Assert.Equal([Target], Directory.GetFiles(local.Path));
        Assert.Equal((Old, 0), (File.ReadAllText(Target), Downloads.WorkingAgentCount));
    }

    [Fact]
    public void Parts_of_a_file_are_received_in_small_pieces()
    {
        var helper = Helper.CreateHelper<EngineWebRequestDownloadAgentHelper>();
        var got = new List<byte>();
        var ends = new List<object>();
        // Only the range given by Offset and Length belongs to this piece, so the rest of the
        // array is left out.
        helper.DownloadAgentHelperUpdateBytes += (_, args) => got.AddRange(args.GetBytes()!.Skip(args.Offset).Take(args.Length));
        helper.DownloadAgentHelperUpdateLength += (_, args) => Assert.InRange(args.DeltaLength, 1, 4096);
        // Both outcomes go into one list: a length for a completed request, a bool for a failed
        // one. Fetch waits for the list to grow by one and then resets the helper for the next
        // request.
        helper.DownloadAgentHelperComplete += (_, args) => ends.Add(args.Length);
        helper.DownloadAgentHelperError += (_, args) => ends.Add(args.DeleteDownloading);

        void Fetch(Action ask)
        {
            var before = ends.Count;
            ask();
            Assert.True(game.StepUntil(() => ends.Count > before));
            helper.Reset();
        }
        Fetch(() => helper.Download(GetAddress("large"), 2_990_000, null));
        Assert.Equal(Large[2_990_000..], got);
        // The end position is inclusive, so 5 to 9 yields five bytes. They follow the 10,000 bytes
        // of the first request, because the list of bytes is not cleared in between.
        Fetch(() => helper.Download(GetAddress("large"), 5, 9, null));
        Assert.Equal(Large[5..10], got[10_000..]);
        // Position 3,000,000 is just past the last byte, so there is nothing to send. This error
        // asks for the partial file to be deleted, while the missing file below does not.
        Fetch(() => helper.Download(GetAddress("large"), 3_000_000, null));
        Fetch(() => helper.Download(GetAddress("nothing"), null));
        Assert.Equal([10_000, 5, true, false], ends);
    }

    [Fact]
    public void The_download_speed_is_averaged_over_the_last_seconds()
    {
        var counter = new DownloadCounter(updateInterval: 1, recordInterval: 4);
        for (var second = 0; second < 8; second++)
        {
            counter.RecordDownloadedLength(second < 4 ? 100 : 300);
            counter.Update(0, 1);
        }
        // 225 is 900 / 4, which fits three records of 300 over the interval of four seconds: the
        // first record of 300 is exactly four seconds old by now and no longer counts.
        Assert.Equal(225, counter.CurrentSpeed);
        for (var second = 0; second < 4; second++) counter.Update(0, 1);
        Assert.Equal(0, counter.CurrentSpeed);
    }

    sealed class RemoteBundles(string address, string folder) : IBundleServices
    {
        public bool CheckContentIntegrity(string name) => true;
        public bool CheckHaveLocalAsset(string name) => File.Exists(Path.Combine(folder, name));
        public BundleAssetInfo GetAssetBundleInfo(string name) => new(name, Path.Combine(folder, name), $"{address}/{name}", 1, false, name, null, false);
        public RawAssetInfo GetRawAssetInfo(string name) => new(name, "");
    }

    [Fact]
    public void A_package_is_downloaded_once_and_again_if_its_download_was_removed()
    {
        var resources = new ResourcesModule { bundleServices = new RemoteBundles(server.ContentAddress, local.Path) };
        Downloads.Paused = true;
        var first = resources.DownloadAsset("a", 0);
        Assert.Equal(first, resources.DownloadAsset("a", 3));
        Assert.Equal(3, Downloads.GetAllDownloadInfos().Single().Priority);

        Downloads.RemoveDownload(first);
        // The manager still answers with the removed id at this point, so ResourcesModule cannot
        // take that answer as proof that a download is under way. It has to queue a new one, with
        // a new id.
        Assert.Equal(first, Downloads.HaveDownTask(GetAddress("a")));
        var second = resources.DownloadAsset("a", 0);
        Assert.NotEqual(first, second);
        Assert.Equal(second, resources.DownloadAsset("a", 0));

        Downloads.Paused = false;
        WaitForResults(1);
        // The file now exists in the local folder, where RemoteBundles looks for it, so there is
        // nothing to download and no id.
        Assert.Equal(-1, resources.DownloadAsset("a", 0));
    }
}
