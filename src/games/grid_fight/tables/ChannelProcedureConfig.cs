namespace Proj_serka;

public class ChannelProcedureConfig : BaseConfig
{
    /// <summary>Value of <see cref="configType"/> with which the game uses the variant tables.</summary>
    public const int Variant = 2;

    public int id;
    public int configType;

    public override object UniqueID => id;
}
