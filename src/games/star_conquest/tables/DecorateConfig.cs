namespace Proj_rivo;

/// <summary>A decoration of a tower. Nothing in this game reads the table.</summary>
public sealed class DecorateConfig : BaseConfig
{
    public int id;
    [Names<EntityModelConfig>] public int EntityID;
    /// <summary>Scale in per cent.</summary>
    public int Scale;
    public int posType;

    public override object UniqueID => id;
}
