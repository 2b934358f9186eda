namespace Proj_rivo;

/// <summary>Feature switches. The table is a single record.</summary>
public sealed class FuncSettingConfig : BaseConfig
{
    /// <summary>Whether the soldiers of the home page have eyes.</summary>
    public bool ModelWithEye;
    /// <summary>`useNewUIMask` selects the look of <see cref="WindowShade"/>, and `useNewMask` the root object of the scene.</summary>
    public bool useNewUIMask, useNewMask;
    /// <summary>Variant of the levels: 2 uses the rows of <see cref="LevelBConfig"/>, 3 also those of <see cref="BossActionBConfig"/>.</summary>
    public int BossLevel;
    /// <summary>Whether the player places heroes before a battle.</summary>
    public bool HeroSetting;
    /// <summary>The player can place heroes in the levels after this one. 0 means the level of the first hero.</summary>
    public int HeroPreUnlockLevel;
    /// <summary>Factor for the strength of the computer after a victory without tools.</summary>
    public double NewGame_nouseTool = 1;
    /// <summary>Not used.</summary>
    public bool UseSimpleModles;

    public override object UniqueID => ModelWithEye;
}
