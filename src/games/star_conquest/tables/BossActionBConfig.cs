namespace Proj_rivo;

/// <summary>A variant of <see cref="BossConfig"/>, chosen by <see cref="FuncSettingConfig.BossLevel"/>.</summary>
public sealed class BossActionBConfig : BossConfig;
