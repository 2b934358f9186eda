namespace GameFramework;

/// <summary>The members of a state machine that don't depend on its owner's type. <see cref="FsmManager"/> uses them.</summary>
public abstract class FsmBase(string? name)
{
    public virtual string Name { get; } = name ?? "";
    public virtual string FullName => Utility.Text.GetFullName(OwnerType, Name);
    public abstract Type OwnerType { get; }
    [KnownOutside] public abstract int FsmStateCount { get; }
    public abstract bool IsRunning { get; }
    public abstract bool IsDestroyed { get; }
    [KnownOutside] public abstract string? CurrentStateName { get; }
    [KnownOutside] public abstract float CurrentStateTime { get; }
    internal abstract void Update(float elapse, float realElapse);
    internal abstract void Shutdown();
}
