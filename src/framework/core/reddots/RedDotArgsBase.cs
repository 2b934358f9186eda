namespace GameFramework;

/// <summary>What a game tells its triggers with a notification.</summary>
public class RedDotArgsBase;
