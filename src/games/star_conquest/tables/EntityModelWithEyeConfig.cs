namespace Proj_rivo;

/// <summary>Other templates of the same things.</summary>
public sealed class EntityModelWithEyeConfig : EntityModelConfig;
