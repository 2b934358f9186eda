using System.Globalization;

namespace Tests.Framework.Data;

/// <summary>
/// A game that only saves, again and again, in a process of its own that a test kills. All its files contain texts that are derived from one
/// growing number, so that the test can check whether they fit together.
/// </summary>
public static class SavingGame
{
    const string Name = "SavingGame";

    public abstract class Progress : DataManagerBase
    {
        public int Number;

        public override void OnInit() => Number = ParseNumber(ReadLocalData());
        public override void OnSave() => SaveLocalData(BuildText(Number));
        public override void OnRelease() { }
    }

    [ModelRegister(Name)]
    public class FirstProgress : Progress;

    [ModelRegister(Name, autoSyn: false)]
    public class SecondProgress : Progress;

    public static void Run()
    {
        var output = Console.Out;
        Console.SetOut(TextWriter.Null);
        Initialize();
        output.WriteLine(string.Join(' ', Numbers));
        // End after a minute, in case the test was aborted and doesn't kill this process.
        var end = Environment.TickCount64 + 60_000;
        for (var number = Numbers.Max() + 1; Environment.TickCount64 < end; number++)
        {
            UserDataPrefs.SetString("Progress", BuildText(number));
            foreach (var manager in DataManagerPool.Instance.Models.Cast<Progress>()) manager.Number = number;
            UserDataPrefs.OnSave();
            DataManagerPool.Instance.SaveData();
            output.WriteLine(number);
        }
    }

    /// <summary>Initialises the framework as every game does, and reads the saves.</summary>
    public static void Initialize()
    {
        CLog.SetIsShowLog(false);
        if (!Utility.AssemblyUtility.GameAssemblies.Contains("Tests")) Utility.AssemblyUtility.GameAssemblies.Add("Tests");
        AppSetting.MineGameName = Name;
        UserDataPrefs.OnInit();
        GamePath.Instance.FindMineGamePath();
        DataManagerPool.Instance.OnInit();
    }

    static IEnumerable<int> Numbers =>
        [ParseNumber(UserDataPrefs.GetString("Progress")), .. DataManagerPool.Instance.Models.Cast<Progress>().Select(m => m.Number)];

    static string BuildText(int number) => number + ":" + new string((char)('a' + number % 26), number * 997 % 20_000);

    /// <summary>Returns the number from which <see cref="BuildText"/> made a text, or -1 if the text is damaged. Returns 0 for an empty text.</summary>
    static int ParseNumber(string text)
    {
        if (text.Length == 0) return 0;
        var number = int.Parse(text.Split(':')[0], CultureInfo.InvariantCulture);
        return text == BuildText(number) ? number : -1;
    }
}
