/*
 * Checks that a data folder belongs to one DataFolderLock at a time, and that a second one signals
 * the holder and waits.
 */
namespace Tests.Engine.Window;

public class DataFolderLockTests
{
    [Fact]
    public async Task A_second_program_in_the_same_folder_ends_and_asks_the_first_one_to_show_its_window()
    {
        using var folder = new TemporaryFolder();
        using DataFolderLock first = new(folder.Path), second = new(folder.Path);
        Assert.True(first.TryLock("first"));
        Assert.False(first.TryConsumeRequest());
        // TryLock blocks while the folder is taken, so it runs on another thread while this one
        // polls for the request. Once the request is consumed, it returns false.
        var start = Task.Run(() => second.TryLock("second"));
        Assert.True(SpinWait.SpinUntil(first.TryConsumeRequest, TimeSpan.FromSeconds(10)));
        Assert.False(await start);

        first.Dispose();
        Assert.True(second.TryLock("second"));
    }

    [Fact]
    public async Task A_program_that_is_started_while_the_first_one_ends_waits_for_the_folder()
    {
        using var folder = new TemporaryFolder();
        using DataFolderLock first = new(folder.Path), second = new(folder.Path);
        Assert.True(first.TryLock("first"));
        var start = Task.Run(() => second.TryLock("second"));
        // Nobody consumes the request here, so the second lock keeps waiting until Dispose frees
        // the folder.
        await Task.Delay(200);
        Assert.False(start.IsCompleted);
        first.Dispose();
        Assert.True(await start);
    }
}
