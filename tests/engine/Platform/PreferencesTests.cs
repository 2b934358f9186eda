/*
 * Checks how Preferences are kept in a JSON file in the data folder, and what happens when that
 * file can't be read or written. The tests run a HeadlessGame on a temporary folder. Changes are
 * saved at the latest when the game is disposed, so a second game on the same folder can read them
 * back. LogLines counts the warnings and errors a failure causes.
 */
namespace Tests.Engine;

public class PreferencesTests
{
    [Fact]
    public void Settings_survive_the_end_of_the_game()
    {
        using var folder = new TemporaryFolder();
        using (new HeadlessGame(new() { DataFolder = folder.Path }))
        {
            Assert.Equal(-1, Preferences.GetInt("Language", -1));
            Preferences.SetInt("Language", 7);
        }
        using var next = new HeadlessGame(new() { DataFolder = folder.Path });
        Assert.Equal(7, Preferences.GetInt("Language", -1));
        Assert.Equal(5, Preferences.GetInt("Volume", 5));
        Assert.Equal(["Preferences.json"], Directory.GetFiles(folder.Path).Select(Path.GetFileName));
    }

    [Fact]
    public void A_damaged_file_is_kept_under_another_name()
    {
        using var folder = new TemporaryFolder();
        using var lines = new LogLines();
        // The closing brace is left out, so parsing fails and Language falls back to 0 instead of
        // 7.
        File.WriteAllText(folder["Preferences.json"], "{\"Language\": 7");
        using (new HeadlessGame(new() { DataFolder = folder.Path }))
        {
            Assert.Equal(0, Preferences.GetInt("Language"));
            Preferences.SetInt("Language", 2);
        }
        Assert.Equal("{\"Language\": 7", File.ReadAllText(folder["Preferences.json.damaged"]));
        Assert.Contains("2", File.ReadAllText(folder["Preferences.json"]));
        Assert.Single(lines);
    }

    [Fact]
    public void Settings_that_cant_be_saved_are_logged_once_and_stay_in_memory()
    {
        using var folder = new TemporaryFolder();
        using var lines = new LogLines();
        // An ordinary file stands where the data folder should be, so both saves below fail, yet
        // only one line may be logged.
        File.WriteAllText(folder["file"], "");
        using var game = new HeadlessGame(new() { DataFolder = folder["file"] });
        Preferences.SetInt("Language", 7);
        Preferences.Save();
        Preferences.Save();
        Assert.Equal(7, Preferences.GetInt("Language"));
        Assert.Single(lines);
    }

    [Fact]
    public void Changes_after_a_failed_save_are_saved_again()
    {
        using var folder = new TemporaryFolder();
        using var lines = new LogLines();
        using var game = new HeadlessGame(new() { DataFolder = folder.Path });
        Preferences.SetInt("Language", 7);
        // A folder of this name can't be replaced by the file.
        Directory.CreateDirectory(folder["Preferences.json"]);
        // Changes are saved while frames run, without a call to Save.
        game.Step(90);
        Assert.Single(lines);
        Directory.Delete(folder["Preferences.json"]);
        // A new change leads to a new attempt, which must also write the 7 that failed before.
        Preferences.SetInt("Volume", 3);
        game.Step(90);
        Assert.Contains("7", File.ReadAllText(folder["Preferences.json"]));
    }
}
