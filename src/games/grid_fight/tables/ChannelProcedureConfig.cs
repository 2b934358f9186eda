namespace Proj_serka;

/// <summary>Table row of a game variant for A/B tests. <see cref="configType"/> determines which tables the variant uses.</summary>
public class ChannelProcedureConfig : BaseConfig
{
    /// <summary>Value of <see cref="configType"/> with which the game uses the variant tables.</summary>
    public const int Variant = 2;

    public int id;
    public int configType;

    public override object UniqueID => id;
}
