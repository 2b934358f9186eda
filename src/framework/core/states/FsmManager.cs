/*
 * Finds machines by a full name made from the owner's type and an optional name, where no name
 * counts as an empty one. The dictionary serves these lookups and the list fixes the order of
 * updates, so CreateFsm and DestroyFsm must change both together. Update drives the current states
 * through the machines, and Shutdown ends whatever is left.
 */
namespace GameFramework;

/// <summary>Creates and destroys all state machines, and updates them every frame in the order of their creation.</summary>
public sealed class FsmManager : GameFrameModule, IFsmManager
{
    readonly Dictionary<string, FsmBase> machines = [];
    readonly List<FsmBase> updating = [];

    public int Count => machines.Count;
    public override int Priority => ModulePriority.FsmPriority;
    public override void Init(object?[] args) => FinishInit();
    public override void Start() { }

    public override void Update(float elapse, float realElapse)
    {
        // No foreach, because the states that are updated here may create and destroy machines.
        for (var i = 0; i < updating.Count; i++)
            if (!updating[i].IsDestroyed) updating[i].Update(elapse, realElapse);
    }

    public override void Shutdown()
    {
        // Loops over a copy, because the states' OnLeave and OnDestroy may create or destroy
        // machines.
        foreach (var machine in GetAllFsms()) SafeCall.Run(machine.Shutdown);
        machines.Clear();
        updating.Clear();
        IsInitialized = false;
    }

    public bool HasFsm<T>() where T : class => HasFsm<T>("");
    public bool HasFsm<T>(string? name) where T : class => machines.ContainsKey(Utility.Text.GetFullName<T>(name));
    public IFsm<T>? GetFsm<T>() where T : class => GetFsm<T>("");
    public IFsm<T>? GetFsm<T>(string? name) where T : class => (IFsm<T>?)machines.GetValueOrDefault(Utility.Text.GetFullName<T>(name));
    public FsmBase[] GetAllFsms() => [.. machines.Values];

    public IFsm<T> CreateFsm<T>(T owner, params FsmState<T>[] states) where T : class => CreateFsm("", owner, states);

    public IFsm<T> CreateFsm<T>(string? name, T owner, params FsmState<T>[] states) where T : class
    {
        var fullName = Utility.Text.GetFullName<T>(name);
        // Checked before the constructor runs, because that already calls OnInit on the given
        // states.
        if (machines.ContainsKey(fullName)) throw new GameFrameworkException($"Already exist FSM '{fullName}'.");
        var machine = new Fsm<T>(name, owner, states);
        machines.Add(fullName, machine);
        updating.Add(machine);
        return machine;
    }

    public bool DestroyFsm<T>() where T : class => DestroyFsm<T>("");

    public bool DestroyFsm<T>(string? name) where T : class
    {
        var fullName = Utility.Text.GetFullName<T>(name);
        if (!machines.TryGetValue(fullName, out var machine)) return false;
        // The name stays taken while the states are left and destroyed, so they can't create a
        // machine of the same name from there. A nested call to destroy this machine does no harm,
        // because its second Shutdown returns at once.
        machine.Shutdown();
        updating.Remove(machine);
        machines.Remove(fullName);
        return true;
    }

    /// <summary>
    /// Only the name and the owner's type are used to find the machine, not the instance passed.
    /// </summary>
    public bool DestroyFsm<T>(IFsm<T> fsm) where T : class =>
        DestroyFsm<T>((fsm ?? throw new GameFrameworkException("FSM is invalid.")).Name);
}
