/*
 * Checks that SafeFile replaces a file as a whole, and that files written in one transaction end
 * up all old or all new. The transaction tests lay out by hand what a crash leaves behind: new
 * contents in files with an extra suffix, and a mark that lists them. They then start a
 * HeadlessGame on that folder, because the start of the game is what finishes an interrupted
 * transaction.
 */
using System.Text;

namespace Tests.Engine;

public class SafeFileTests
{
    [Fact]
    public void A_failed_write_keeps_the_old_file_and_leaves_no_temporary_file()
    {
        using var folder = new TemporaryFolder();
        var path = folder["deep/save.txt"];
        SafeFile.Write(path, "old"u8);
        SafeFile.Write(path, "new"u8);
        Assert.Equal("new", File.ReadAllText(path));

        // A folder with the name of the target file makes the last step fail, after all data has been written.
        var blocked = folder["deep/blocked"];
        Directory.CreateDirectory(Path.Combine(blocked, "inner"));
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(blocked, "new"u8));
        // Directory.GetFiles doesn't list folders, so a single entry shows that the failed write
        // removed its temporary file.
        Assert.Equal([path], Directory.GetFiles(folder["deep"]));
    }

    [Fact]
    public async Task A_save_waits_while_another_program_reads_the_file()
    {
        using var folder = new TemporaryFolder();
        var path = folder["save.txt"];
        SafeFile.Write(path, "old"u8);
        Task save;
        // On Windows, an open file can't be replaced.
        using (File.OpenRead(path))
        {
            save = Task.Run(() => SafeFile.Write(path, "new"u8));
            // Gives the write time to run into the open file. Where open files can be replaced,
            // the save just ends sooner.
            await Task.Delay(100);
        }
        await save;
        Assert.Equal("new", File.ReadAllText(path));
    }

    [Theory]
    [InlineData("Saved.mark")]
    [InlineData("Saved.123.mark")] // The name in an earlier version.
    public void After_a_crash_the_files_of_a_transaction_are_all_old_or_all_new(string mark)
    {
        using var data = new TemporaryFolder();
        string[] files = [data["game/level.txt"], data["game/fighters.txt"]];
        string Content() => string.Join(' ', files.Select(File.ReadAllText));
        using (new HeadlessGame(new() { DataFolder = data.Path }))
        {
            Write("first");
            Write("second");
        }
        Assert.Equal("second second", Content());

        // Without a mark the new files don't count, so the old contents stay.
        foreach (var file in files) File.WriteAllText(file + ".7.next", "third");
        using (new HeadlessGame(new() { DataFolder = data.Path })) Assert.Equal("second second", Content());

        // The first line of the mark is the suffix, the others are paths relative to the data
        // folder.
        File.WriteAllText(data[mark], ".7.next\ngame/level.txt\ngame/fighters.txt");
        // Imitates a crash between the two replacements: level.txt is already new and its suffixed
        // file is gone, which the next start must accept.
        File.Move(files[0] + ".7.next", files[0], overwrite: true);
        using (new HeadlessGame(new() { DataFolder = data.Path })) Assert.Equal("third third", Content());
        Assert.False(File.Exists(data[mark]));

        void Write(string text) => SafeFile.TryRunTransaction(() =>
        {
            foreach (var file in files) SafeFile.Write(file, Encoding.UTF8.GetBytes(text));
        });
    }

    /// <summary>
    /// The marks are empty, blank, filled with zeros, without any file names, or cut off within a
    /// name. Each must cost one logged line, not the start of the game.
    /// </summary>
    [Theory]
    [InlineData("")]
    [InlineData("\n")]
    [InlineData("\0\0\0\0")]
    [InlineData(".7.next")]
    [InlineData(".7.next\ngame/le\0\0\0")]
    public void The_game_starts_with_a_damaged_transaction_mark_and_deletes_it(string mark)
    {
        using var data = new TemporaryFolder();
        File.WriteAllText(data["Saved.mark"], mark);
        using var log = new LogLines();
        using (new HeadlessGame(new() { DataFolder = data.Path })) Assert.Single(log, static line => line.Contains("couldn't be brought to its end"));
        Assert.False(File.Exists(data["Saved.mark"]));
    }
}
