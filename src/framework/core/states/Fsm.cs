/*
 * Keeps one instance of each state class, keyed by the full name of its type, and passes control
 * to the current one. Start enters the first state, ChangeStateByType leaves the current state and
 * enters another, and Update hands on the frame's time. Shutdown leaves the current state and
 * destroys them all. State callbacks may call back into the machine, so the fields for the pending
 * target and for destruction decide whether such a nested call acts or only leaves a note.
 */
namespace GameFramework;

sealed class Fsm<T> : FsmBase, IFsm<T> where T : class
{
    // States are never removed one by one, so the dictionary keeps the order in which they were passed to the constructor.
    readonly Dictionary<string, FsmState<T>> states = [];
    readonly Dictionary<string, Variable?> data = [];
    bool isDestroyed;
    /// <summary>The state to which the machine is changing while the current state's OnLeave runs, otherwise null.</summary>
    FsmState<T>? next;
    float currentStateTime;

    internal Fsm(string? name, T owner, FsmState<T>[] given) : base(name)
    {
        Owner = owner ?? throw new GameFrameworkException("FSM owner is invalid.");
        if (given is not { Length: > 0 }) throw new GameFrameworkException("FSM states is invalid.");
        foreach (var state in given)
        {
            if (state == null) throw new GameFrameworkException("FSM states is invalid.");
            var key = GetStateKey(state.GetType());
            // The key is the concrete class, so two instances of the same class can't be in one
            // machine.
            if (!states.TryAdd(key, state)) throw new GameFrameworkException($"FSM '{FullName}' state '{key}' is already exist.");
            // Runs inside the loop, so a state sees only itself and the states before it: given A
            // and B, HasState for B is still false in A's OnInit.
            state.OnInit(this);
        }
    }

    public T Owner { get; }
    public FsmState<T>? CurrentState { get; private set; }
    public override Type OwnerType => typeof(T);
    public override int FsmStateCount => states.Count;
    public override bool IsRunning => CurrentState != null;
    public override bool IsDestroyed => isDestroyed;
    public override string? CurrentStateName => CurrentState?.GetType().FullName;
    public override float CurrentStateTime => currentStateTime;

    static string GetStateKey(Type state) => state.FullName!;

    public void Start<TState>() where TState : FsmState<T> => Start(typeof(TState));

    public void Start(Type state)
    {
        // CurrentState is null only before the first Start and after Shutdown. Shutdown also
        // empties the states, so a destroyed machine fails at the lookup below instead.
        if (IsRunning) throw new GameFrameworkException("FSM is running, can not start again.");
        Enter(GetState(state) ?? throw new GameFrameworkException($"FSM '{FullName}' can not start state '{GetStateKey(state)}' which is not exist."));
    }

    [KnownOutside] internal void ChangeState<TState>() where TState : FsmState<T> => ChangeStateByType(typeof(TState));

    internal void ChangeStateByType(Type state)
    {
        if (CurrentState == null) throw new GameFrameworkException("Current state is invalid.");
        // Looked up before OnLeave runs, so that an unknown target throws while the current state
        // is still intact.
        var target = GetState(state)
            ?? throw new GameFrameworkException($"FSM '{FullName}' can not change state to '{GetStateKey(state)}' which is not exist.");
        // If OnLeave itself requests a change, only replace the target: a nested change would call OnLeave again.
        var isLeaving = next != null || isDestroyed;
        // Example: A changes to B, and A's OnLeave asks for C. The nested call sets this to C and
        // returns, the outer call picks up C below, and B is never entered.
        next = target;
        if (isLeaving) return;
        try { CurrentState.OnLeave(this, false); }
        finally { (target, next) = (next, null); }
        // OnLeave may have destroyed the machine, and entering a state now would make it run
        // again.
        if (!isDestroyed) Enter(target);
    }

    void Enter(FsmState<T> state)
    {
        // Time and state are set before OnEnter, so that OnEnter may itself change the state. That
        // inner change is complete before OnEnter returns.
        currentStateTime = 0;
        CurrentState = state;
        state.OnEnter(this);
    }

    public bool HasState<TState>() where TState : FsmState<T> => HasState(typeof(TState));
    public bool HasState(Type state) => states.ContainsKey(GetStateKey(state));
    public TState? GetState<TState>() where TState : FsmState<T> => (TState?)GetState(typeof(TState));
    public FsmState<T>? GetState(Type state) => states.GetValueOrDefault(GetStateKey(state));

    public void FireEvent(object? sender, int eventId) => FireEvent(sender, eventId, null);

    public void FireEvent(object? sender, int eventId, object? userData)
    {
        if (CurrentState == null) throw new GameFrameworkException("Current state is invalid.");
        CurrentState.OnEvent(this, sender, eventId, userData);
    }

    public bool HasData(string name) => data.ContainsKey(ValidateDataName(name));
    /// <summary>
    /// Null means either that the name is missing or that null was stored under it. HasData tells
    /// the two apart.
    /// </summary>
    public Variable? GetData(string name) => data.GetValueOrDefault(ValidateDataName(name));
    public TData? GetData<TData>(string name) where TData : Variable => (TData?)GetData(name);
    public void SetData<TData>(string name, TData? value) where TData : Variable => data[ValidateDataName(name)] = value;
    public bool RemoveData(string name) => data.Remove(ValidateDataName(name));

    static string ValidateDataName(string name) =>
        string.IsNullOrEmpty(name) ? throw new GameFrameworkException("Data name is invalid.") : name;

    internal override void Update(float elapse, float realElapse)
    {
        if (CurrentState == null) return;
        // Added before OnUpdate: with frames of 0.02 s, the first update after entering already
        // sees 0.02. Real time isn't counted.
        currentStateTime += elapse;
        CurrentState.OnUpdate(this, elapse, realElapse);
    }

    internal override void Shutdown()
    {
        // Return if the machine is already being destroyed, because the call of OnLeave below may lead to this method again.
        if (isDestroyed) return;
        // Set before OnLeave, so that a change of state requested there is not carried out.
        isDestroyed = true;
        CurrentState?.OnLeave(this, true);
        CurrentState = null;
        currentStateTime = 0;
        // CurrentState is null by now, so a state that asks for a change in OnDestroy gets an
        // exception. The data is cleared only afterwards and can still be read here.
        foreach (var state in states.Values) state.OnDestroy(this);
        states.Clear();
        data.Clear();
    }
}
