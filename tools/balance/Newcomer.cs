namespace Balancing;

/// <summary>A scripted player with a new save. Adverts are skipped to save time.</summary>
sealed class Newcomer : IDisposable
{
    readonly DirectoryInfo folder = Directory.CreateTempSubdirectory("balance-");

    public Newcomer()
    {
        folder.CreateSubdirectory("SDK");
        File.WriteAllText(Path.Combine(folder.FullName, "SDK", "Settings.json"), """{"SkipsAds": true}""");
        Player = new(folder.FullName);
    }

    public ScriptedPlayer Player { get; }

    public void Dispose()
    {
        Player.Dispose();
        folder.Delete(recursive: true);
    }
}
