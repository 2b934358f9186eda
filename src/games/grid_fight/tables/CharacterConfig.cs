namespace Proj_serka;

/// <summary>Table row of a fighter. Each number of stars has its own row.</summary>
public class CharacterConfig : BaseConfig
{
    public int id;
    /// <summary>ID of the fighter that two of these merge into. Fighters with the most stars can't merge: their value isn't the ID of any fighter.</summary>
    public int compoundId;
    public Lang name = new();
    [Names<Template>("Prefabs/")] public string model = "";
    /// <summary>Type of the fighter, a <see cref="Fight.CharacterType"/>.</summary>
    public int type;
    public double moveSpeed;
    public int attack;
    /// <summary>Reach in world units. A fighter can hit from a distance of his own reach plus that of his opponent.</summary>
    public double attackDis;
    public int HP;
    [Names<SkillConfig>] public int[] skillIds = [];
    public int stars;
    [Names<Sprite>("Character/")] public string unlockIcon = "", lockedIcon = "";
    /// <summary>Position and rotation of the camera that shows the fighter after a victory, each in the form "x;y;z".</summary>
    public string showCameraPos = "", showCameraRot = "";

    public override object UniqueID => id;
}

/// <summary>Row of the variant table for A/B tests, which can replace the table of fighters.</summary>
public class CharacterBConfig : CharacterConfig;
