/*
 * Gives access by type to the registered procedures and to the running one; ProcedureManager
 * forwards each member to one state machine, so all of them throw before Register has created it.
 */
namespace GameFramework;

[KnownOutside("For games that run their procedures themselves.")]
public interface IProcedureManager
{
    ProcedureBase? CurrentProcedure { get; }
    /// <summary>Seconds of game time since the current procedure was entered.</summary>
    float CurrentProcedureTime { get; }
    void StartProcedure<T>() where T : ProcedureBase;
    void StartProcedure(Type procedure);
    bool HasProcedure<T>() where T : ProcedureBase;
    bool HasProcedure(Type procedure);
    T? GetProcedure<T>() where T : ProcedureBase;
    ProcedureBase? GetProcedure(Type procedure);
}
