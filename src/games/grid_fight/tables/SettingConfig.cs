namespace Proj_serka;

/// <summary>The numbers that stand alone.</summary>
public class SettingConfig : BaseConfig
{
    /// <summary>Hundredths of a second.</summary>
    public int reliveCD;
    /// <summary>Gold for a video in the window of skins.</summary>
    public int skinUIWatchADReward;
    public int levelCompleteNumberInsert;
    public int levelCompleteNotSaveNumberInsert;
    public int EvaluateLevel;

    /// <summary>The fighter that a new player has, and his cell: "row,column".</summary>
    public int Character_Start_Id;
    public string Character_Start_Grid = "";
    /// <summary>The cells in the order in which they are filled, all of them: "row,column;row,column".</summary>
    public string GridIndexOrder = "";

    /// <summary>Seconds for turning towards a target.</summary>
    public double Character_Rotate_Time;
    /// <summary>How far a fighter sees who stands in his way.</summary>
    public double Character_Collider_Dis;
    /// <summary>Seconds until a touched fighter is at the finger.</summary>
    public double Character_Touch_Time;
    /// <summary>An attacker within so many times the own reach becomes the target.</summary>
    public double Character_AttackTauntMul;
    /// <summary>So much of each cooldown counts as over after a reset.</summary>
    public int Character_CDPercent;

    /// <summary>Above this level a video gives two fighters.</summary>
    public int Character_AddOnceLevel;
    /// <summary>What each purchase past the end of the price list costs more.</summary>
    public int Character_BuyGrow;
    /// <summary>Up to this level the player's fighters shrug off their first hit.</summary>
    public int Character_DefendLevel;
    public int Character_StarMax;

    public int Offline_MinHour;
    public int Offline_ADMul;
    /// <summary>The reward of all levels but these already holds this factor.</summary>
    public int[] LevelPass_MulLevels = [];
    public int LevelPass_Mul;

    public double Supply_MoveSpeed;
    /// <summary>Levels of one map.</summary>
    public int Scene_LevelMax;
    public int Bag_Max;
    public int Assassin_OpenLevel;
}
