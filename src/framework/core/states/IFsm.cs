namespace GameFramework;

/// <summary>A state machine that belongs to an owner. Each state is a class of its own, and one of them is the current state.</summary>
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
    /// <summary>Seconds of game time since the current state was entered.</summary>
    float CurrentStateTime { get; }

    void Start<TState>() where TState : FsmState<T>;
    void Start(Type state);
    bool HasState<TState>() where TState : FsmState<T>;
    bool HasState(Type state);
    TState? GetState<TState>() where TState : FsmState<T>;
    FsmState<T>? GetState(Type state);

    /// <summary>Calls the handlers that the current state has registered for this event.</summary>
    void FireEvent(object? sender, int eventId);
    void FireEvent(object? sender, int eventId, object? userData);

    bool HasData(string name);
    Variable? GetData(string name);
    TData? GetData<TData>(string name) where TData : Variable;
    void SetData<TData>(string name, TData? value) where TData : Variable;
    bool RemoveData(string name);
}
