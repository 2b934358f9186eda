namespace Proj_rivo;

/// <summary>What a tool of the player does, by <see cref="Player.Tool.Id"/>.</summary>
public sealed class HeroSkillConfig : BaseConfig
{
    public int id;
    /// <summary>Seconds until it can be used again; ice and stone last as long.</summary>
    public double duration;
    /// <summary>Fire: balls, damage, healing. Bomb: damage. Eye: troops. Stone: how much slower enemies walk.</summary>
    public double data1, data2, data3, data4;
    /// <summary>The item that a use costs.</summary>
    [Names<GameItemConfig>] public int gameItem;
    /// <summary>Pays for a use when none is left.</summary>
    [Names<VideoBtnData>] int Video => Player.Tool.FirstVideo + id;

    public override object UniqueID => id;
}
