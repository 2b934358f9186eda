namespace Proj_serka;

public class ChannelProcedureConfig : BaseConfig
{
    /// <summary>The <see cref="configType"/> that uses the variants of the tables.</summary>
    public const int Variant = 2;

    public int id;
    public int configType;

    public override object UniqueID => id;
}
