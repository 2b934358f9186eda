namespace Proj_rivo;

/// <summary>A hero. Some of the soldiers from his tower are his special soldiers.</summary>
public sealed class HeroConfig : BaseConfig
{
    public int id;
    /// <summary>Without effect in battles: spawnSpeed is only a number for the hero's description, and riseSpeed isn't used.</summary>
    public double spawnSpeed, riseSpeed;
    /// <summary>ID of the hero's special soldiers, and the chance that a soldier is one of them, in per cent.</summary>
    [Names<ShipConfig>] public int specialId;
    public int specialRate;
    [Names<HeroSkillConfig>] public int skillId;
    public string spriteAtlasName = "", iconName = "";
    [Names<Template>(Constant.Path.HeroPath)] public string sceneName = "";
    [Names<Sprite>] string IconPath => $"{spriteAtlasName}/{iconName}";
    public int unLockLevel;

    public override object UniqueID => id;
}
