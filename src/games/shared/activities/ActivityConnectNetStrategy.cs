namespace CommonGameModule.Activity;

/// <summary>Strategy for activities that the game servers schedule. The player's state is still saved locally.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityConnectNetStrategy : ActivityNetStrategyBase;

/// <summary>Reply of the game servers to a request of type <see cref="HttpProtocolType.ActivityData"/>.</summary>
[KnownOutside("For games whose servers run the activities.")]
public class ServiveActivityData : IResponseData, INetData<ActivityData>
{
    public int day;

    public ActivityData ClientData() => new() { firstLoginDay = day };
}
