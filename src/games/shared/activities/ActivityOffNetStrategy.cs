namespace CommonGameModule.Activity;

/// <summary>Without the game servers.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityOffNetStrategy : ActivityNetStrategyBase;
