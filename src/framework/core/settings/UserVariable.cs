namespace GameFramework;

/// <summary>An entry of <see cref="UserDataPrefs"/>. It can have a text, an integer and a decimal number at the same time.</summary>
public class UserVariable
{
    public string Key = "";
    public string? StrVar;
    public int IntVar;
    public float FloatVar;

    [KnownOutside] public static UserVariable BuildVariable(string key, string? text) => BuildVariable(key, text, 0, 0);
    [KnownOutside] public static UserVariable BuildVariable(string key, int number) => BuildVariable(key, null, number, 0);
    [KnownOutside] public static UserVariable BuildVariable(string key, float fraction) => BuildVariable(key, null, 0, fraction);
    public static UserVariable BuildVariable(string key, string? text, int number, float fraction) =>
        new() { Key = key, StrVar = text, IntVar = number, FloatVar = fraction };
}

/// <summary>The content of the file in which <see cref="UserDataPrefs"/> stores its entries.</summary>
public class UserData
{
    public List<UserVariable> UserDataList = [];
}
