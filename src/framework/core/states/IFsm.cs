namespace GameFramework;

/// <summary>A state machine over an owner: one of its states is current, each state is a class of its own.</summary>
[KnownOutside]
public interface IFsm<T> where T : class
{
    string Name { get; }
    string FullName { get; }
    T Owner { get; }
    int FsmStateCount { get; }
    bool IsRunning { get; }
    bool IsDestroyed { get; }
    FsmState<T>? CurrentState { get; }
    /// <summary>Seconds of game time in the current state.</summary>
    float CurrentStateTime { get; }

    void Start<TState>() where TState : FsmState<T>;
    void Start(Type state);
    bool HasState<TState>() where TState : FsmState<T>;
    bool HasState(Type state);
    TState? GetState<TState>() where TState : FsmState<T>;
    FsmState<T>? GetState(Type state);

    /// <summary>Tells the current state's handlers of an event.</summary>
    void FireEvent(object? sender, int eventId);
    void FireEvent(object? sender, int eventId, object? userData);

    bool HasData(string name);
    Variable? GetData(string name);
    TData? GetData<TData>(string name) where TData : Variable;
    void SetData<TData>(string name, TData? value) where TData : Variable;
    bool RemoveData(string name);
}
