using System.Globalization;

namespace Tests.Framework.Data;

/// <summary>A game that does nothing but save, in a process of its own. Everything it stores follows from one growing number.</summary>
public static class SavingGame
{
    const string Name = "SavingGame";

    public abstract class Progress : DataManagerBase
    {
        public int Number;

        public override void OnInit() => Number = NumberIn(ReadLocalData());
        public override void OnSave() => SaveLocalData(TextOf(Number));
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
        Open();
        output.WriteLine(string.Join(' ', Numbers));
        // Nobody kills it when the tests themselves were ended.
        var end = Environment.TickCount64 + 60_000;
        for (var number = Numbers.Max() + 1; Environment.TickCount64 < end; number++)
        {
            UserDataPrefs.SetString("Progress", TextOf(number));
            foreach (var manager in DataManagerPool.Instance.Models.Cast<Progress>()) manager.Number = number;
            UserDataPrefs.OnSave();
            DataManagerPool.Instance.SaveData();
            output.WriteLine(number);
        }
    }

    /// <summary>What any game does before it reads its saves.</summary>
    public static void Open()
    {
        CLog.SetIsShowLog(false);
        if (!Utility.AssemblyUtility.GameAssemblies.Contains("Tests")) Utility.AssemblyUtility.GameAssemblies.Add("Tests");
        AppSetting.MineGameName = Name;
        UserDataPrefs.OnInit();
        GamePath.Instance.FindMineGamePath();
        DataManagerPool.Instance.OnInit();
    }

    static IEnumerable<int> Numbers =>
        [NumberIn(UserDataPrefs.GetString("Progress")), .. DataManagerPool.Instance.Models.Cast<Progress>().Select(m => m.Number)];

    static string TextOf(int number) => number + ":" + new string((char)('a' + number % 26), number * 997 % 20_000);

    /// <summary>-1 for a text that was never written like this.</summary>
    static int NumberIn(string text)
    {
        if (text.Length == 0) return 0;
        var number = int.Parse(text.Split(':')[0], CultureInfo.InvariantCulture);
        return text == TextOf(number) ? number : -1;
    }
}
