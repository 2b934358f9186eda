namespace CommonGameModule.Activity;

/// <summary>Without the game servers.</summary>
public sealed class ActivityOffNetStrategy : ActivityNetStrategyBase;
