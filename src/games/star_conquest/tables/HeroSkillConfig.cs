namespace Proj_rivo;

/// <summary>The numbers of a tool. The ID is <see cref="Player.Tool.Id"/>.</summary>
public sealed class HeroSkillConfig : BaseConfig
{
    public int id;
    /// <summary>Seconds until the tool can be used again. Ice and stone have an effect for this time.</summary>
    public double duration;
    /// <summary>
    /// The meaning depends on the tool, in order from data1. Fire: number of fireballs, damage, healing. Bomb: damage. Eye: added troops. Stone: the share of
    /// their speed that enemies lose.
    /// </summary>
    public double data1, data2, data3, data4;
    /// <summary>The item that is used up.</summary>
    [Names<GameItemConfig>] public int gameItem;
    /// <summary>The video that pays for a use if the player has no item left.</summary>
    [Names<VideoBtnData>] int Video => Player.Tool.VideoIdOffset + id;

    public override object UniqueID => id;
}
