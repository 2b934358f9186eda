namespace CommonGameModule.Activity;

/// <summary>Begins anew at every start: the conditions alone decide which phase it is.</summary>
public sealed class ActivityConnectNetStrategy : ActivityNetStrategyBase
{
    public override void InitData(Action<ActivityData?> updateData)
    {
        base.InitData(updateData);
        updateData(CreateData());
    }
}

/// <summary>The servers' reply of protocol <see cref="HttpProtocolType.ActivityData"/>.</summary>
public class ServiveActivityData : IResponseData, INetData<ActivityData>
{
    public int day;

    public ActivityData ClientData() => new() { firstLoginDay = day };
}
