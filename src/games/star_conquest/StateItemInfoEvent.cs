namespace Proj_rivo;

/// <summary>Marks the picture of a reward box for the windows that look for it.</summary>
public sealed class StateItemInfoEvent : Component;
