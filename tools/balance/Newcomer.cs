namespace Balancing;

/// <summary>Somebody who opens the program for the first time, and whom no adverts hold up.</summary>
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
