namespace Proj_rivo;

/// <summary>A hero. A tower that holds it sends its special soldiers now and then.</summary>
public sealed class HeroConfig : BaseConfig
{
    public int id;
    public double spawnSpeed, riseSpeed;
    /// <summary>The special soldier, and how often it comes, in per cent.</summary>
    [Names<ShipConfig>] public int specialId;
    public int specialRate;
    [Names<HeroSkillConfig>] public int skillId;
    public string spriteAtlasName = "", iconName = "";
    [Names<Template>(Constant.Path.HeroPath)] public string sceneName = "";
    [Names<Sprite>] string IconPath => $"{spriteAtlasName}/{iconName}";
    public int unLockLevel;

    public override object UniqueID => id;
}
