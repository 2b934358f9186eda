namespace Proj_rivo;

/// <summary>Templates of soldiers with eyes. This game only checks whether the table is empty, see <see cref="ConfigMgr.Initialize"/>.</summary>
public sealed class EntityModelWithEyeConfig : EntityModelConfig;
