namespace Proj_rivo;

/// <summary>A variant of the game that a group of players gets.</summary>
public sealed class ChannelProcedureConfig : BaseConfig
{
    public int id;
    public int UIStyle, ConfigMode;

    public override object UniqueID => id;
}
