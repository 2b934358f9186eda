/*
 * Tests reading, writing, listing, moving and deleting of files against a real temporary folder.
 * The constructor starts a headless game whose data folder is that folder, and the tests then call
 * the file manager through its shared instance. Log lines are collected while a test runs, because
 * failed saves return false and report their reason only in the log. Some cases depend on Linux
 * paths such as /dev/full and /proc to provoke errors.
 */
namespace Tests.Framework.Data;

public class FileManagerTests : IDisposable
{
    readonly TemporaryFolder folder = new();
    readonly HeadlessGame game;
    readonly LogLines log = new();

    public FileManagerTests() => game = new(new() { DataFolder = folder.Path });

    public void Dispose()
    {
        // The game goes before the folder, because its data folder lies there.
        log.Dispose();
        game.Dispose();
        folder.Dispose();
    }

    static FileManager Files => FileManager.Instance;

    [LinuxTheory(LinuxFactAttribute.FullDisk)]
    [InlineData(false)]
    [InlineData(true)]
    public void A_full_disk_keeps_the_old_file_and_shows_a_message(bool safe)
    {
        var path = folder["a/save.txt"];
        Assert.True(Files.SaveFile(path, "old"));
        // The new text goes to the .temp file first. This link leads it to /dev/full, where every
        // write fails for lack of space, so the failure comes before save.txt is touched.
        File.CreateSymbolicLink($"{path}.temp", "/dev/full");

        Assert.False(safe ? Files.SaveFileBytesSafe(path, "new"u8.ToArray()) : Files.SaveFile(path, "new"));

        Assert.Equal("old", Files.ReadFileText(path));
        // Only the old file may remain, so the failed save has to remove the .temp link too.
        Assert.Equal([path], Directory.GetFiles(folder["a"]));
        Assert.Contains(log, line => line.Contains("存储数据发生异常："));
    }

    [Fact]
    public void Writing_to_an_invalid_folder_returns_false()
    {
        Assert.False(Files.SaveFile("/proc/toys/save.txt", "text"));
        Assert.False(Files.SaveFileBytesSafe("/proc/toys/save.txt", [1]));
        // One line for each of the two failed calls.
        Assert.Equal(2, log.Count);
    }

    [Fact]
    public void A_file_that_can_neither_be_read_nor_renamed_is_not_overwritten()
    {
        var path = folder["save.txt"];
        File.WriteAllText(path, "unreadable");
        // A folder that occupies the name save.txt.damaged makes the renaming fail.
        Directory.CreateDirectory(path + ".damaged");
        Assert.False(UnreadableFiles.Rename(path));
        Assert.False(Files.SaveFile(path, "new"));
        Assert.Equal("unreadable", File.ReadAllText(path));

        // With the name free again, the next save first moves the unreadable text to .damaged and
        // then writes the new one.
        Directory.Delete(path + ".damaged");
        Assert.True(Files.SaveFile(path, "new"));
        Assert.Equal(("new", "unreadable"), (File.ReadAllText(path), File.ReadAllText(path + ".damaged")));
    }

    [Fact]
    public void Only_a_file_with_the_folders_name_is_deleted()
    {
        // A file named b stands where the folder b is needed, so the first SaveLine has to remove
        // it. The file bare must survive.
        File.WriteAllText(folder["b"], "in the way");
        File.WriteAllText(folder["bare"], "kept");
        Files.SaveLine(folder["b/c.txt"], "one");
        Files.SaveLine(folder["b/c.txt"], "two");
        Assert.Equal(["one", "two"], Files.ReadAllLines(folder["b/c.txt"])!);

        var before = Environment.CurrentDirectory;
        // The path "bare" has no folder part and is resolved against the current directory, which
        // is shared by the whole process and therefore restored in the finally block.
        Environment.CurrentDirectory = folder.Path;
        try { Files.CheckFileSavePath("bare", delete: true); }
        finally { Environment.CurrentDirectory = before; }
        Assert.Equal("kept", File.ReadAllText(folder["bare"]));
    }

    [Fact]
    public void Files_are_listed_by_their_extension()
    {
        // Extensions are compared without regard to case: "Txt" finds both a.txt and x/b.TXT. An
        // empty extension matches all four files, also the one without an extension.
        foreach (var name in (string[])["a.txt", "x/b.TXT", "x/y/c.json", "x/y/plain"]) Files.SaveFile(folder[name], "");

        Assert.Equal(["a.txt", "x/b.TXT"], Names(Files.GetAllFiles(folder.Path, "Txt")));
        Assert.Equal(4, Files.GetAllFiles(folder.Path, "")!.Count);
        Assert.Equal(["x/b.TXT", "x/y/c.json", "x/y/plain"], Names(Files.GetAllFilesExcept(folder.Path, "txt")));
        Assert.Equal(["a.txt", "x/b.TXT", "x/y/c.json"], Names(Files.GetAllFilesIncludeList(folder.Path, ["TXT", "json"])));
        Assert.Equal(["x/y/plain"], Names(Files.GetAllFilesExceptList(folder.Path, ["txt", "JSON"])));
        Assert.Equal(["a.txt"], Names(Files.GetSubFiles(folder.Path, "txt")));
        Assert.Equal(["x"], Names(Files.GetSubFolders(folder.Path)));
        // For a missing folder, these two return null, but GetSubFiles returns an empty list.
        Assert.Null(Files.GetAllFiles(folder["none"], ""));
        Assert.Null(Files.GetSubFolders(folder["none"]));
        Assert.Empty(Files.GetSubFiles(folder["none"], "txt"));

        // Makes results comparable on each platform: relative paths, forward slashes and ordinal
        // order. Entries of the game's own LocalFile folder are left out.
        IEnumerable<string> Names(List<string>? paths) =>
            paths!.Select(p => Path.GetRelativePath(folder.Path, p).Replace('\\', '/')).Where(p => !p.StartsWith("LocalFile")).Order(StringComparer.Ordinal);
    }

    [Fact]
    public void Only_folders_without_files_are_deleted()
    {
        Directory.CreateDirectory(folder["t/empty/deep"]);
        Files.SaveFile(folder["t/full/deep/file"], "");
        // The result is false because t/full still contains a file, yet the empty branch beside it
        // is deleted.
        Assert.False(Files.RemoveEmptyDirectory(folder["t"]));
        Assert.False(Directory.Exists(folder["t/empty"]));
        Files.DelFile(folder["t/full/deep/file"]);
        Assert.True(Files.RemoveEmptyDirectory(folder["t"]));
        Assert.Throws<GameFrameworkException>(() => Files.RemoveEmptyDirectory(""));
    }

    [Fact]
    public void Moved_files_and_folders_replace_existing_ones()
    {
        Files.SaveFile(folder["a/one"], "1");
        Files.SaveFile(folder["two"], "2");
        Files.CopyFile(folder["a/one"], folder["copy/one"]);
        Files.MoveFile(folder["a/one"], folder["two"]);
        // Moving a file onto itself must keep it. Deleting the target first would lose the
        // content.
        Files.MoveFile(folder["two"], folder["two"]);
        Files.MoveFolder(folder["copy"], folder["moved"]);
        Assert.Equal(("1", "1"), (Files.ReadFileText(folder["two"]), Files.ReadFileText(folder["moved/one"])));
        Files.DeletDir(folder["moved"]);
        // DeletDir empties the folder but keeps it, otherwise this listing would throw.
        Assert.Empty(Directory.GetFileSystemEntries(folder["moved"]));
    }

    [Theory]
    [InlineData("a/b/file.txt", "txt", "file.txt", "a/b/file")]
    [InlineData("a/b/x.y", "y", "x.y", "a/b/x")]
    [InlineData("file.txt", null, null, "file")]
    [InlineData(@"C:\d\f.json", "json", "f.json", @"C:\d\f")]
    public void Paths_are_split_into_parts(string path, string? ending, string? name, string rest) =>
        Assert.Equal((ending, name, rest), (FilePathHelper.GetExName(path), FilePathHelper.GetFileName(path), FilePathHelper.RemoveExName(path)));
}
