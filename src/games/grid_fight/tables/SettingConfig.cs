namespace Proj_serka;

/// <summary>Global settings of the game's balance.</summary>
public class SettingConfig : BaseConfig
{
    /// <summary>Time in which the player can decide to continue a lost fight for a video, in hundredths of a second.</summary>
    public int reliveCD;
    /// <summary>Gold for watching a video in the skin window.</summary>
    public int skinUIWatchADReward;
    /// <summary>Not used. <see cref="InsertControl"/> contains the levels from which adverts and the request for a rating appear.</summary>
    public int levelCompleteNumberInsert, levelCompleteNotSaveNumberInsert, EvaluateLevel;

    /// <summary>ID of the fighter that a new player has, and his cell in the form "row,column".</summary>
    public int Character_Start_Id;
    public string Character_Start_Grid = "";
    /// <summary>All cells of the player's grid in the order in which purchases fill them, in the form "row,column;row,column".</summary>
    public string GridIndexOrder = "";

    /// <summary>Seconds that a fighter needs to turn towards his target.</summary>
    public double Character_Rotate_Time;
    /// <summary>Distance in world units from which a fighter notices that another one blocks his way.</summary>
    public double Character_Collider_Dis;
    /// <summary>Seconds until a touched fighter has moved to the pointer.</summary>
    public double Character_Touch_Time;
    /// <summary>Attackers within a fighter's reach times this factor become his new target.</summary>
    public double Character_AttackTauntMul;
    /// <summary>Percentage of each skill's cooldown that counts as elapsed after a reset.</summary>
    public int Character_CDPercent;

    /// <summary>Last level in which a video gives one fighter. Later it gives two.</summary>
    public int Character_AddOnceLevel;
    /// <summary>Gold by which each further purchase raises the price after the end of the price list.</summary>
    public int Character_BuyGrow;
    /// <summary>Last level in which the first hit on each of the player's fighters does no damage.</summary>
    public int Character_DefendLevel;
    /// <summary>
    /// Highest number of stars. Only tools/balance reads it: whether a fighter can merge depends on his <see cref="CharacterConfig.compoundId"/>.
    /// </summary>
    public int Character_StarMax;

    public int Offline_MinHour;
    public int Offline_ADMul;
    /// <summary>IDs of the levels whose reward doesn't contain the factor <see cref="LevelPass_Mul"/> yet.</summary>
    public int[] LevelPass_MulLevels = [];
    public int LevelPass_Mul;

    public double Supply_MoveSpeed;
    /// <summary>Number of levels in a row that use the same map.</summary>
    public int Scene_LevelMax;
    public int Bag_Max;
    public int Assassin_OpenLevel;
}
