namespace CommonGameModule.Activity;

/// <summary>Strategy for activities that run without the game servers.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityOffNetStrategy : ActivityNetStrategyBase;
