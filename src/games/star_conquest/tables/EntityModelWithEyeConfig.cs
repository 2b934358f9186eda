namespace Proj_rivo;

/// <summary>Templates of soldiers with eyes.</summary>
public sealed class EntityModelWithEyeConfig : EntityModelConfig;
