/*
 * Follows settings and progress from memory to their files and back. Each test has its own folder;
 * Restart ends the game and starts another on the same folder, so only what was stored survives.
 * Settings go through UserDataPrefs into one JSON file, while progress goes through data managers
 * in a pool into one encrypted file per manager. Many tests write damaged files or block a save,
 * then check what is loaded, which files are renamed to .damaged and which backups return.
 */
namespace Tests.Framework.Data;

/// <summary>Tests how settings and progress are stored in the player's files.</summary>
public class SavesTests : IDisposable
{
    /// <summary>
    /// The plain text behind the encrypted bytes in the tests below.
    /// </summary>
    const string Level12 = "{\"level\":12,\"name\":\"红色\"}";

    readonly TemporaryFolder folder = new();
    HeadlessGame game;

    public SavesTests() => game = Start();
    public void Dispose()
    {
        game.Dispose();
        folder.Dispose();
    }

    /// <summary>
    /// The name is set before the path is looked up, because progress is stored in a folder with
    /// the game's name. OnInit reads the settings from the files that exist at this moment, so
    /// tests that prepare a settings file call Restart afterwards.
    /// </summary>
    HeadlessGame Start()
    {
        var started = new HeadlessGame(new() { DataFolder = folder.Path });
        AppSetting.MineGameName = "Toys";
        UserDataPrefs.OnInit();
        GamePath.Instance.FindMineGamePath();
        return started;
    }

    void Restart()
    {
        game.Dispose();
        game = Start();
    }

    string Settings => folder["LocalFile/UserData/UserData.txt"];
    string Progress => folder["LocalFile/Toys/PlainProgress.txt"];

    /// <summary>
    /// Stores its text without converting it, so tests control and see exactly what is encrypted.
    /// The class name is also the name of its file.
    /// </summary>
    class PlainProgress : DataManagerBase
    {
        public string Text = "";
        public override void OnInit() => Text = ReadLocalData();
        public override void OnSave() => SaveLocalData(Text);
        public override void OnRelease() { }
    }

    [Fact]
    public void Settings_are_written_in_the_format_in_which_they_are_read()
    {
        const string stored =
            """{"UserDataList":[{"Key":"GF_LoginUserID","StrVar":"u1","IntVar":1,"FloatVar":0},""" +
            """{"Key":"MusicGameVolume","StrVar":null,"IntVar":0,"FloatVar":0.35},{"Key":"path","StrVar":"C:\new\u0041","IntVar":0,"FloatVar":0}]}""";
        File.WriteAllText(Settings, stored);
        Restart();

        Assert.Equal(("u1", 1, 0.35f), (GlobalData.LoginUserID, GlobalData.IsSynLocalData, GlobalData.MusicGameVolume));
        Assert.Equal(@"C:\new\u0041", UserDataPrefs.GetString("path"));
        UserDataPrefs.OnSave();
        // Unchanged settings must be written back character for character.
        Assert.Equal(stored, File.ReadAllText(Settings));
    }

    [Fact]
    public void A_key_can_have_a_text_an_integer_and_a_decimal_number()
    {
        UserDataPrefs.SetInt("GF_Vibration", 1);
        UserDataPrefs.SetString("GF_Vibration", "{\"a\":\"two\nlines\"}");
        // Setting null leaves the earlier text in place.
        UserDataPrefs.SetString("GF_Vibration", null);
        UserDataPrefs.SetString("", "no key");
        UserDataPrefs.SetString("empty", "");
        UserDataPrefs.OnSave();
        Restart();
        // The default 9 applies only if the key is missing. GF_Vibration exists without a decimal
        // number, so GetFloat returns 0.
        Assert.Equal((1, 0f, "{\"a\":\"two\nlines\"}"),
            (UserDataPrefs.GetInt("GF_Vibration", 9), UserDataPrefs.GetFloat("GF_Vibration", 9), UserDataPrefs.GetString("GF_Vibration")));
        Assert.Equal(("", "otherwise", 0),
            (UserDataPrefs.GetString("empty", "otherwise"), UserDataPrefs.GetString("none", "otherwise"), UserDataPrefs.GetInt("empty", 9)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("no json")]
    public void Unreadable_settings_are_renamed(string damaged)
    {
        // The damaged content must still be found under .damaged after new settings have been
        // saved.
        File.WriteAllText(Settings, damaged);
        Restart();
        UserDataPrefs.SetInt("a", 2);
        UserDataPrefs.OnSave();
        Assert.Equal(damaged, File.ReadAllText(Settings + ".damaged"));
        Restart();
        Assert.Equal(2, UserDataPrefs.GetInt("a"));
    }

    [Fact]
    public void Settings_can_have_any_layout_and_an_invalid_number_affects_no_others()
    {
        // The text "a },{ b" would mislead a reader that splits at braces. 1.0 is accepted as an
        // integer, while 3000000000 exceeds the range of int and becomes 0 without affecting the
        // 0.5 beside it.
        File.WriteAllText(Settings, """
            {
            	"Version": 2,
            	"UserDataList": [
            		{ "Key": "GF_LoginUserID", "StrVar": "a },{ b", "IntVar": 1.0, "More": [1, {}] },
            		{ "Key": "MusicGameVolume", "IntVar": 3000000000, "FloatVar": 0.5 }
            	]
            }
            """);
        Restart();
        Assert.Equal(("a },{ b", 1, 0, 0.5f),
            (GlobalData.LoginUserID, GlobalData.IsSynLocalData, UserDataPrefs.GetInt("MusicGameVolume"), GlobalData.MusicGameVolume));
        Assert.False(File.Exists(Settings + ".damaged"));
    }

    [Fact]
    public void Settings_are_saved_soon()
    {
        UserDataPrefs.SetInt("a", 1);
        // OnSave isn't called here; the running game has to save by itself within 90 steps.
        game.Step(90);
        Assert.Contains("\"a\"", File.ReadAllText(Settings));
    }

    [Fact]
    public void A_truncated_settings_file_loses_only_its_end()
    {
        // The text ends inside the second entry. The first entry is kept, the volume returns to
        // its default of 1, and the file is still renamed as damaged.
        File.WriteAllText(Settings,
            """{"UserDataList":[{"Key":"GF_LoginUserID","StrVar":"u1","IntVar":1,"FloatVar":0},{"Key":"MusicGameVolume","StrVar":null,"In""");
        Restart();
        Assert.Equal(("u1", 1f), (GlobalData.LoginUserID, GlobalData.MusicGameVolume));
        Assert.True(File.Exists(Settings + ".damaged"));
    }

    [LinuxFact(LinuxFactAttribute.FullDisk)]
    public void A_failed_save_is_repeated_even_without_changes()
    {
        // Without init, OnInit doesn't replace the given text by reading a file.
        var progress = DataManagerPool.Instance.AddModel(new PlainProgress { Text = "{}" }, init: false);
        UserDataPrefs.SetInt("a", 1);
        // The links make the first save fail and disappear with it, so the second one can succeed.
        File.CreateSymbolicLink($"{Settings}.temp", "/dev/full");
        File.CreateSymbolicLink($"{Progress}.temp", "/dev/full");
        Save();
        Assert.False(File.Exists(Settings) || File.Exists(Progress));
        // Nothing has changed since the failure. The data must still count as unsaved, or this
        // call would skip them.
        Save();
        Assert.True(File.Exists(Settings) && File.Exists(Progress));

        // With the files gone, a needless third write would be visible, because it would create
        // them again.
        File.Delete(Settings);
        File.Delete(Progress);
        Save();
        Assert.False(File.Exists(Settings) || File.Exists(Progress), "unchanged data were written again");

        static void Save()
        {
            UserDataPrefs.OnSave();
            DataManagerPool.Instance.SaveData();
        }
    }

    [Fact]
    public void The_game_can_be_played_without_a_writable_folder()
    {
        game.Dispose();
        // Not even root can create a folder in /proc, so this works without special permissions.
        game = new(new() { DataFolder = "/proc/toys" });
        using var log = new LogLines();
        SavingGame.Initialize();
        UserDataPrefs.SetInt("a", 1);
        UserDataPrefs.OnSave();
        DataManagerPool.Instance.SaveData();
        // The settings stay usable in memory, and the missing folder is reported just once.
        Assert.Equal(1, UserDataPrefs.GetInt("a"));
        Assert.Single(log, line => line.StartsWith("No files can be saved"));
        Assert.Contains(log, line => line.Contains("存储数据发生异常："));
    }

    [Fact]
    public void Progress_is_encrypted_in_the_format_of_existing_files()
    {
        // Fixed bytes instead of a round trip: a change to the encryption would make existing
        // saves unreadable, yet a round trip would still pass.
        var bytes = Convert.FromHexString("6847bbbfc2162f1fa9ebe0ac7403f37c52102b70c6907208876f76cb7da453d9");
        File.WriteAllBytes(Progress, bytes);
        var progress = DataManagerPool.Instance.AddModel(new PlainProgress(), init: true);
        Assert.Equal(Level12, progress.Text);
        // The file must be written anew for the comparison. A record that has only been read is
        // still written by the next save.
        File.Delete(Progress);
        DataManagerPool.Instance.SaveData();
        Assert.Equal(bytes, File.ReadAllBytes(Progress));

        // FileManager's own encryption gives other bytes for the same text, so the two formats
        // can't be exchanged.
        bytes = Convert.FromHexString("f224fb33bbb3f611d98ea673b2b7a5cc3381bb87cdfe37f0f290b0457269e738");
        Assert.Equal(Level12, FileManager.Instance.DecryptString(bytes));
        FileManager.Instance.SaveFileByEncrypt(folder["other"], Level12);
        Assert.Equal(bytes, File.ReadAllBytes(folder["other"]));
        var stored = Convert.FromHexString("933e7996afd3a9164e306b00de260e47fec1f05ce64beb07f8fb0cc599f9c867");
        Assert.Equal(Level12, System.Text.Encoding.UTF8.GetString(FileCryptoHelper.DecryptWithKeyOrDefault(stored, "")));
    }

    [Fact]
    public void Damaged_progress_is_renamed_and_a_new_game_starts()
    {
        var progress = DataManagerPool.Instance.AddModel(new PlainProgress { Text = Level12 }, init: false);
        progress.OnSave();
        var damaged = File.ReadAllBytes(Progress);
        // A single changed bit must be noticed rather than decrypted into wrong progress.
        damaged[3] ^= 1;
        File.WriteAllBytes(Progress, damaged);

        progress.OnInit();
        Assert.Equal("", progress.Text);
        progress.Text = "{}";
        progress.OnSave();
        // The new save must not overwrite the damaged file, which is kept with its exact bytes.
        Assert.Equal(damaged, File.ReadAllBytes(Progress + ".damaged"));
        Assert.Equal("{}", progress.ReadLocalData());
    }

    /// <summary>
    /// 0 empties the file, 9 cuts it after nine bytes, and -1 reverses its bytes, which keeps the
    /// length but damages the content.
    /// </summary>
    [Theory]
    [InlineData(0)]
    [InlineData(9)]
    [InlineData(-1)]
    public void A_damaged_file_restores_all_files_of_the_previous_save(int length)
    {
        // A restart empties the pool, so these helpers add a manager again if it is missing, which
        // also loads its file.
        PlainProgress Progress() => DataManagerPool.Instance.GetModel<PlainProgress>() ?? DataManagerPool.Instance.AddModel(new PlainProgress(), init: true);
        OtherProgress Other() => DataManagerPool.Instance.GetModel<OtherProgress>() ?? DataManagerPool.Instance.AddModel(new OtherProgress(), init: true);
        SaveBackups.RestoreOrBackUpSaves();
        for (var save = 1; save <= 3; save++)
        {
            Progress().Text = $$"""{"save":{{save}}}""";
            // The second save changes only the first record, so both records have different backups.
            if (save != 2) Other().Text = Progress().Text;
            DataManagerPool.Instance.SaveData();
        }
        var damaged = File.ReadAllBytes(this.Progress);
        File.WriteAllBytes(this.Progress, length < 0 ? [.. damaged.Reverse()] : damaged[..length]);

        Restart();
        KVNSDKManager.InitSDK();
        SaveBackups.RestoreOrBackUpSaves();
        // The saves leave 1 and 1, then 2 and 1, then 3 and 3. Only one file is damaged, but both
        // return to the second save, so that they fit together.
        Assert.Equal(("""{"save":2}""", """{"save":1}"""), (Progress().Text, Other().Text));
        Assert.True(File.Exists(this.Progress + ".damaged"));
    }

    sealed class OtherProgress : PlainProgress;

    public class Journey { public int level; }

    /// <summary>
    /// The attribute ties the manager to the game named Toys, whose managers the pool creates in
    /// OnInit.
    /// </summary>
    [ModelRegister("Toys", Record = typeof(Journey))]
    public sealed class JourneyManager : DataManagerBase
    {
        public Journey Journey { get; set; } = new();
        /// <summary>
        /// Text that can be decrypted may still not fit the record. The result is then null, and a
        /// new record takes its place.
        /// </summary>
        public override void OnInit() => Journey = ReadRecordOrRenameFile<Journey>(ReadLocalData()) ?? new();
        public override void OnSave() => SaveLocalData(PlainJson.ConvertToJson(Journey));
        public override void OnRelease() { }
    }

    [Fact]
    public void An_invalid_record_restores_only_its_players_previous_save()
    {
        // The list is static and outlives a test, so the name is added only once.
        if (!Utility.AssemblyUtility.GameAssemblies.Contains("Tests")) Utility.AssemblyUtility.GameAssemblies.Add("Tests");
        SaveBackups.RestoreOrBackUpSaves();
        foreach (var user in (string[])["anna", "bob"])
            for (var level = 1; level <= 3; level++)
            {
                Load(user).Journey.level = level;
                DataManagerPool.Instance.SaveData();
            }
        // Encrypted correctly and valid as JSON, but "four" is no integer. The damage shows only
        // when the record itself is read.
        File.WriteAllBytes(folder["LocalFile/Toys/anna/JourneyManager.txt"], XXTEAHelper.Encrypt("""{"level":"four"}"""u8.ToArray(), GameConst.LocalDataKey));

        Restart();
        KVNSDKManager.InitSDK();
        SaveBackups.RestoreOrBackUpSaves();
        // Anna's level has to come from a backup, because her file no longer contains it. Bob's is
        // simply his last save and must not be rolled back with hers.
        Assert.Equal((3, 3), (Load("anna").Journey.level, Load("bob").Journey.level));

        static JourneyManager Load(string user)
        {
            // The order matters: the user determines the folder, and the pool then loads the
            // managers from it.
            GlobalData.LoginUserID = user;
            GamePath.Instance.FindMineGamePath();
            DataManagerPool.Instance.OnInit();
            return DataManagerPool.Instance.GetModel<JourneyManager>()!;
        }
    }

    /// <summary>
    /// Each case lets another file of the same save fail: the progress, the settings or the mark.
    /// </summary>
    [LinuxTheory(LinuxFactAttribute.FullDisk)]
    [InlineData("LocalFile/Toys/PlainProgress.txt")]
    [InlineData("LocalFile/UserData/UserData.txt")]
    [InlineData("Saved.mark")]
    public void A_full_disk_keeps_the_old_save_complete_and_the_next_save_stores_everything(string last)
    {
        string[] files = [Settings, Progress, folder["LocalFile/Toys/OtherProgress.txt"]];
        PlainProgress[] all = [DataManagerPool.Instance.AddModel(new PlainProgress(), init: false),
            DataManagerPool.Instance.AddModel(new OtherProgress(), init: false)];
        Set(1);
        Save();
        // The complete first save, against which the files are compared after the failed second
        // one.
        var old = files.Select(File.ReadAllBytes).ToArray();

        Set(2);
        File.CreateSymbolicLink(folder[last] + ".temp", "/dev/full");
        Save();
        // Although only one write fails, none of the files may change. Otherwise a later start
        // would load a mixture of two saves.
        Assert.Equal(old, files.Select(File.ReadAllBytes));
        Assert.Empty(Directory.GetFiles(folder.Path, "*.next", SearchOption.AllDirectories));
        // The failed attempt has removed the link, so the same data can now be stored.
        Save();
        Restart();
        // The character before the closing brace is the digit: {"save":2} gives 2. This works only
        // for numbers of one digit.
        Assert.Equal([2, 2, 2], [UserDataPrefs.GetInt("save"), .. all.Select(static one => one.ReadLocalData()[^2] - '0')]);

        void Set(int save)
        {
            UserDataPrefs.SetInt("save", save);
            foreach (var one in all) one.Text = $$"""{"save":{{save}}}""";
        }

        static void Save() => DataManagerPool.SaveAll();
    }

    [Fact]
    public void After_a_logout_all_files_are_deleted_and_nothing_is_saved()
    {
        // Lies beside the folders of the game and the settings, so clearing must not touch it.
        File.WriteAllText(folder["LocalFile/other"], "another game's");
        var progress = DataManagerPool.Instance.AddModel(new PlainProgress { Text = "{}" }, init: false);
        progress.OnSave();
        FileCryptoHelper.ClearLocalData();
        // Both still hold data in memory, which must not bring the deleted files back. The same
        // applies to the release of the pool below.
        DataManagerPool.Instance.SaveData();
        UserDataPrefs.OnSave();
        Assert.Empty(Directory.GetFileSystemEntries(folder["LocalFile/Toys"]));
        Assert.Empty(Directory.GetFileSystemEntries(folder["LocalFile/UserData"]));
        DataManagerPool.Instance.OnRelease();
        Assert.False(File.Exists(Progress));

        // These names lead to LocalFile itself or to the folder above it, where clearing would
        // also delete the data of other games.
        foreach (var name in (string[])["", "..", "../LocalFile", "."])
        {
            AppSetting.MineGameName = name;
            FileCryptoHelper.ClearLocalData();
        }
        Assert.True(File.Exists(folder["LocalFile/other"]));
    }

    sealed class Login : ILoginProcedure
    {
        /// <summary>
        /// Gives the test control over whether a login seems to be running.
        /// </summary>
        public bool Runs { set => IsLogining = value; }
        public override void Init(string first, string second) { }
        public override void loginCallback(int code, string userInfo) { }
    }

    [Fact]
    public void The_first_save_after_a_login_is_always_written()
    {
        KVNSDKManager.InitSDK();
        var login = new Login();
        AppUserManager.Instance!.LoginProcedure = login;
        var progress = DataManagerPool.Instance.AddModel(new PlainProgress { Text = "{}" }, init: false);
        progress.OnSave();
        login.Runs = true;
        // Replaces the file while the login runs, although the manager's own text is still "{}".
        progress.SaveLocalData(Level12);
        Assert.Equal(Level12, progress.ReadLocalData());
        login.Runs = false;
        // The text equals the one saved before the login. Comparing it with that save would skip
        // the write and leave the other progress in the file.
        progress.OnSave();
        Assert.Equal("{}", progress.ReadLocalData());
    }

    [Fact]
    public void Data_managers_of_the_running_game_are_found_by_their_attribute()
    {
        SavingGame.Initialize();
        var pool = DataManagerPool.Instance;
        // The pool finds two managers, and only the first is synchronized automatically.
        Assert.Equal([true, false], pool.Models.Select(m => m.AutoSyn));
        pool.GetModel<SavingGame.FirstProgress>()!.Number = 5;
        // Releasing the pool saves the number and drops the managers. OnInit then creates them
        // again, so the 5 must come from the file.
        pool.OnRelease();
        Assert.Null(pool.GetModel<SavingGame.FirstProgress>());
        pool.OnInit();
        Assert.Equal(5, pool.GetModel<SavingGame.FirstProgress>()!.Number);
    }

    [Fact]
    public void Damaged_files_neither_hang_nor_crash_their_readers()
    {
        var random = new Random(2);
        var good = Convert.FromHexString("6847bbbfc2162f1fa9ebe0ac7403f37c52102b70c6907208876f76cb7da453d9");
        for (var i = 0; i < 20_000; i++)
        {
            // A range of an array is a copy, so the good bytes stay intact. The length runs from 0
            // to all 32 bytes.
            var bytes = good[..random.Next(good.Length + 1)];
            for (var changes = random.Next(4); changes > 0 && bytes.Length > 0; changes--) bytes[random.Next(bytes.Length)] = (byte)random.Next(256);
            // InvalidDataException is the expected answer to damage. Another exception, such as
            // one for an index out of range, fails the test.
            try { XXTEAHelper.Decrypt(bytes, "Pelvar"); }
            catch (InvalidDataException) { }
        }
    }
}
