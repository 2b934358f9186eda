namespace GameFramework;

/// <summary>Creates, finds and destroys state machines. A machine is identified by its owner's type and a name, which may be empty.</summary>
[KnownOutside]
public interface IFsmManager
{
    int Count { get; }
    bool HasFsm<T>() where T : class;
    bool HasFsm<T>(string? name) where T : class;
    IFsm<T>? GetFsm<T>() where T : class;
    IFsm<T>? GetFsm<T>(string? name) where T : class;
    FsmBase[] GetAllFsms();
    IFsm<T> CreateFsm<T>(T owner, params FsmState<T>[] states) where T : class;
    IFsm<T> CreateFsm<T>(string? name, T owner, params FsmState<T>[] states) where T : class;
    bool DestroyFsm<T>() where T : class;
    bool DestroyFsm<T>(string? name) where T : class;
    bool DestroyFsm<T>(IFsm<T> fsm) where T : class;
}
