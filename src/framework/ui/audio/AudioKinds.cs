namespace GameFramework;

// The numbers stand in tables.

/// <summary>Which of the player's volumes counts.</summary>
public enum VoiceType { Music = 1, Sound = 2 }

/// <summary>Heard the same everywhere, or from where it is.</summary>
public enum AudioMode { A2D = 1, A3D = 2 }

public enum AudioActionType { Once = 1, Loop = 2, Fade = 3, LoopFade = 4 }

/// <summary>All at once, one after another, or the latest alone.</summary>
public enum AudioCompositeType { Parallel = 1, Sequence = 2, Single = 3 }
