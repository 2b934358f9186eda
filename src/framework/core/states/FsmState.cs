/*
 * Base class of the states that Fsm drives: OnInit once, then OnEnter, OnUpdate and OnLeave for
 * each stay, and OnDestroy at the end. A state also keeps handlers by event ID, which the machine
 * invokes through OnEvent while the state is current.
 */
namespace GameFramework;

public delegate void FsmEventHandler<T>(IFsm<T> fsm, object? sender, object? userData) where T : class;

/// <summary>A state of a state machine. It calls <see cref="ChangeState{TState}"/> to change to another state.</summary>
public abstract class FsmState<T> where T : class
{
    /// <summary>
    /// Leaving the state doesn't clear these. A handler subscribed in OnEnter and not unsubscribed
    /// in OnLeave runs twice per event on the second stay.
    /// </summary>
    readonly Dictionary<int, FsmEventHandler<T>?> eventHandlers = [];

    /// <summary>Called once, when the state machine is created.</summary>
    public virtual void OnInit(IFsm<T> fsm) { }
    public virtual void OnEnter(IFsm<T> fsm) { }
    public virtual void OnUpdate(IFsm<T> fsm, float elapse, float realElapse) { }
    /// <summary>
    /// isShutdown is true if the machine is being destroyed, and false if another state follows.
    /// </summary>
    public virtual void OnLeave(IFsm<T> fsm, bool isShutdown) { }
    /// <summary>Called once, when the state machine is destroyed.</summary>
    public virtual void OnDestroy(IFsm<T> fsm) => eventHandlers.Clear();

    [KnownOutside] protected void SubscribeEvent(int eventId, FsmEventHandler<T> handler)
    {
        if (handler == null) throw new GameFrameworkException("Event handler is invalid.");
        eventHandlers[eventId] = eventHandlers.GetValueOrDefault(eventId) + handler;
    }

    [KnownOutside] protected void UnsubscribeEvent(int eventId, FsmEventHandler<T> handler)
    {
        if (handler == null) throw new GameFrameworkException("Event handler is invalid.");
        // Removing the last handler leaves null under the ID, which OnEvent skips like an unknown
        // ID.
        if (eventHandlers.TryGetValue(eventId, out var chain)) eventHandlers[eventId] = chain - handler;
    }

    protected void ChangeState<TState>(IFsm<T> fsm) where TState : FsmState<T> => ChangeState(fsm, typeof(TState));

    /// <summary>
    /// Takes effect at once, except during OnLeave: the next state's OnEnter has run before this
    /// returns.
    /// </summary>
    protected void ChangeState(IFsm<T> fsm, Type state)
    {
        if (fsm == null) throw new GameFrameworkException("FSM is invalid.");
        ((Fsm<T>)fsm).ChangeStateByType(state);
    }

    internal void OnEvent(IFsm<T> fsm, object? sender, int eventId, object? userData) =>
        eventHandlers.GetValueOrDefault(eventId)?.Invoke(fsm, sender, userData);
}
