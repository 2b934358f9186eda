namespace GameFramework;

// The games' tables contain these values as numbers.

/// <summary>Selects the volume setting that applies to a sound.</summary>
public enum VoiceType { Music = 1, Sound = 2 }

/// <summary>Whether a sound is equally loud everywhere (2D) or comes from its position in the scene (3D).</summary>
public enum AudioMode { A2D = 1, A3D = 2 }

public enum AudioActionType { Once = 1, Loop = 2, Fade = 3, LoopFade = 4 }

/// <summary>How several sounds are played: all at once, one after another, or only the latest.</summary>
public enum AudioCompositeType { Parallel = 1, Sequence = 2, Single = 3 }
