namespace GameFramework;

/// <summary>An effect of the table "EffectConfig".</summary>
[Table("EffectConfig")]
public class EffectData : BaseConfig
{
    /// <summary>Values of <see cref="type"/>.</summary>
    internal const int Ui = 0, Fly = 1, Line = 2, Scene = 3;

    public int id;
    public int type;
    /// <summary>The template below the folder of its kind.</summary>
    public string res = "";
    /// <summary>Seconds; 0 lives until it is closed.</summary>
    public double duration;

    public override object UniqueID => id;

    internal string Folder => type switch { Ui => "UI/", Fly => "Fly/", Line => "Line/", Scene => "Scene/", _ => "" };
    [Names<Template>] internal string Path => "Effect/" + Folder + res;
}
