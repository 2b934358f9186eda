namespace Proj_serka;

/// <summary>A fighter. Every star is a row of its own.</summary>
public class CharacterConfig : BaseConfig
{
    public int id;
    /// <summary>What two of this one merge into; no fighter's id for the highest star.</summary>
    public int compoundId;
    public Lang name = new();
    [Names<Template>("Prefabs/")] public string model = "";
    /// <summary>A <see cref="Fight.CharacterType"/>.</summary>
    public int type;
    public double moveSpeed;
    public int attack;
    /// <summary>The reaches of both fighters add up.</summary>
    public double attackDis;
    public int HP;
    [Names<SkillConfig>] public int[] skillIds = [];
    public int stars;
    [Names<Sprite>("Character/")] public string unlockIcon = "", lockedIcon = "";
    /// <summary>Place and angles of the camera that shows it after a victory: "x;y;z".</summary>
    public string showCameraPos = "", showCameraRot = "";

    public override object UniqueID => id;
}

/// <summary>The variant of the table.</summary>
public class CharacterBConfig : CharacterConfig;
