namespace Proj_rivo;

/// <summary>The settings of a variant of the game, which a test group plays.</summary>
public sealed class ChannelProcedureConfig : BaseConfig
{
    public int id;
    public int UIStyle, ConfigMode;

    public override object UniqueID => id;
}
