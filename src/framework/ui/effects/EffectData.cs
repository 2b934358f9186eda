namespace GameFramework;

/// <summary>A row of the table "EffectConfig", which describes a visual effect.</summary>
[Table("EffectConfig")]
public class EffectData : BaseConfig
{
    /// <summary>The types of effects: the possible values of <see cref="type"/>.</summary>
    internal const int Ui = 0, Fly = 1, Line = 2, Scene = 3;

    public int id;
    public int type;
    /// <summary>Path of the effect's template, relative to the folder of its type.</summary>
    public string res = "";
    /// <summary>Duration in seconds. With 0, the effect lasts until it is closed.</summary>
    public double duration;

    public override object UniqueID => id;

    internal string Folder => type switch { Ui => "UI/", Fly => "Fly/", Line => "Line/", Scene => "Scene/", _ => "" };
    [Names<Template>] internal string Path => "Effect/" + Folder + res;
}
