namespace GameFramework;

/// <summary>A state machine that belongs to an owner. Each state is a class of its own, and one of them is the current state.</summary>
public interface IFsm<T> where T : class
{
    string Name { get; }
    [KnownOutside] string FullName { get; }
    T Owner { get; }
    [KnownOutside] int FsmStateCount { get; }
    bool IsRunning { get; }
    [KnownOutside] bool IsDestroyed { get; }
    FsmState<T>? CurrentState { get; }
    /// <summary>Seconds of game time since the current state was entered.</summary>
    [KnownOutside] float CurrentStateTime { get; }

    void Start<TState>() where TState : FsmState<T>;
    void Start(Type state);
    [KnownOutside] bool HasState<TState>() where TState : FsmState<T>;
    [KnownOutside] bool HasState(Type state);
    [KnownOutside] TState? GetState<TState>() where TState : FsmState<T>;
    [KnownOutside] FsmState<T>? GetState(Type state);

    /// <summary>Calls the handlers that the current state has registered for this event.</summary>
    [KnownOutside] void FireEvent(object? sender, int eventId);
    [KnownOutside] void FireEvent(object? sender, int eventId, object? userData);

    [KnownOutside] bool HasData(string name);
    [KnownOutside] Variable? GetData(string name);
    [KnownOutside] TData? GetData<TData>(string name) where TData : Variable;
    [KnownOutside] void SetData<TData>(string name, TData? value) where TData : Variable;
    [KnownOutside] bool RemoveData(string name);
}
