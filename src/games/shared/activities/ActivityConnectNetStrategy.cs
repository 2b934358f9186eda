namespace CommonGameModule.Activity;

/// <summary>The servers decide when an activity is on. What the player has seen of it is known here.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityConnectNetStrategy : ActivityNetStrategyBase;

/// <summary>The servers' reply of protocol <see cref="HttpProtocolType.ActivityData"/>.</summary>
[KnownOutside("For games whose servers run the activities.")]
public class ServiveActivityData : IResponseData, INetData<ActivityData>
{
    public int day;

    public ActivityData ClientData() => new() { firstLoginDay = day };
}
