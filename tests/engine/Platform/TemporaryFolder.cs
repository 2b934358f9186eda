namespace Tests;

/// <summary>Creates a temporary folder for one test, and deletes it afterwards.</summary>
sealed class TemporaryFolder : IDisposable
{
    public string Path { get; } = Directory.CreateTempSubdirectory("toy-battles-").FullName;

    public string this[string name] => System.IO.Path.GetFullPath(name, Path);
    public void Dispose() => Directory.Delete(Path, recursive: true);
}
