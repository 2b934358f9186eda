namespace Proj_rivo;

/// <summary>Marks the image of a reward box, so that windows can find it.</summary>
public sealed class StateItemInfoEvent : Component;
