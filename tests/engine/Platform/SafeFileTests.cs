namespace Tests.Engine;

public class SafeFileTests
{
    [Fact]
    public void A_write_that_fails_leaves_the_old_file_and_nothing_beside_it()
    {
        using var folder = new TemporaryFolder();
        var path = folder["deep/save.txt"];
        SafeFile.Write(path, "old"u8);
        SafeFile.Write(path, "new"u8);
        Assert.Equal("new", File.ReadAllText(path));

        // A folder in the place of the target stops the last step, after everything was written.
        var blocked = folder["deep/blocked"];
        Directory.CreateDirectory(Path.Combine(blocked, "inner"));
        Assert.ThrowsAny<Exception>(() => SafeFile.Write(blocked, "new"u8));
        Assert.Equal([path], Directory.GetFiles(folder["deep"]));
    }
}
