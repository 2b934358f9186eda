namespace Proj_rivo;

/// <summary>A variant of the game for a test group.</summary>
public sealed class ChannelProcedureConfig : BaseConfig
{
    public int id;
    public int UIStyle, ConfigMode;

    public override object UniqueID => id;
}
