/*
 * Hands the activity table over through a stored action: Load keeps it, and a subclass calls
 * Complete once the rows can be read.
 */
namespace CommonGameModule.Activity;

[KnownOutside("For games with timed activities.")]
public abstract class ActivityConfigStrategyBase : NetStratrgyBase
{
    protected Action? completeAction;

    /// <summary>Loads the table of activities. The action runs once, when the table is available.</summary>
    public virtual void Load(Action? completeAction) => this.completeAction = completeAction;
    public abstract void Release();

    protected void Complete()
    {
        // Cleared before the call, so a second Complete does nothing, and an action that calls
        // Load again doesn't lose the new one.
        var complete = completeAction;
        completeAction = null;
        complete?.Invoke();
    }
}

[KnownOutside("For games with timed activities.")]
public sealed class ActivityLocalConfigStrategy : ActivityConfigStrategyBase
{
    public override void Load(Action? completeAction)
    {
        base.Load(completeAction);
        ActivityConfigMgr.I.ReadTables();
        Complete();
    }

    public override void Release() { }
}
