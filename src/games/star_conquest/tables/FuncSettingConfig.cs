namespace Proj_rivo;

/// <summary>Switches of the game, a single record.</summary>
public sealed class FuncSettingConfig : BaseConfig
{
    public bool ModelWithEye, useNewUIMask, useNewMask;
    /// <summary>2 takes the other levels, 3 the other levels and bosses.</summary>
    public int BossLevel;
    /// <summary>Heroes are placed before a battle.</summary>
    public bool HeroSetting;
    /// <summary>From the level after this one on.</summary>
    public int HeroPreUnlockLevel;
    /// <summary>The computer's strength after a victory without tools.</summary>
    public double NewGame_nouseTool = 1;
    public bool UseSimpleModles;

    public override object UniqueID => ModelWithEye;
}
