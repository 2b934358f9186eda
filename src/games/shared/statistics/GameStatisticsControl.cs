/*
 * Gives the running game one access point for its counters and for functions that compute values.
 * Counter calls go straight to the manager, while GameValue looks up a function by key, and that
 * function may itself read a counter. OnInit starts loading, the updates and the message
 * listeners; Dispose, which the ExitGame message also triggers, undoes this. The instance survives
 * Dispose, so a later OnInit uses it again.
 */
namespace CommonGameModule;

/// <summary>Manages the statistics of one game, from its start until the player leaves it.</summary>
public sealed class GameStatisticsControl
{
    static GameStatisticsControl? instance;

    readonly GameStatisticsManager manager = new();
    readonly HashSet<int> missingFuncs = [];
    Dictionary<int, Func<object?[], int>>? valueFuncs;
    int updateId = -1;

    static GameStatisticsControl() => App.Exited += () => instance = null;

    public static GameStatisticsControl I => instance ??= new();

    /// <summary>Called once, when the statistics are loaded.</summary>
    public Action? initOver { get; private set; }
    public bool isUseServer => Activity.ActivityControl.I.isUseServer;

    public void OnInit(Action? ready = null)
    {
        valueFuncs ??= [];
        // Set before the manager starts, because a strategy that loads at once makes the manager
        // invoke this callback inside manager.OnInit.
        initOver = ready;
        manager.OnInit();
        updateId = UpdateManager.AddHandle(manager.Update);
        MsgDispatcher.AddEventListener(GlobalEventType.ExitGame, OnExitGame);
        MsgDispatcher.AddEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    void OnExitGame(object?[]? args) => Dispose();
    void OnGamePause(object?[]? args) => Save();

    public void Save() => manager.Save();

    public void Dispose()
    {
        // Release saves the counters before it drops them. The functions go too, because the next
        // first load registers the same keys again, and leftovers would be logged as duplicates.
        manager.Release();
        (valueFuncs, initOver) = (null, null);
        UpdateManager.RemoveHandleById(updateId);
        updateId = -1;
        MsgDispatcher.RemoveEventListener(GlobalEventType.ExitGame, OnExitGame);
        MsgDispatcher.RemoveEventListener(GlobalEventType.GamePause, OnGamePause);
    }

    public void AddEventCount(int key, int amount) => manager.AddCount(key, amount);
    public void SetEventCount(int key, int value) => manager.SetCount(key, value);
    public void ResetEventCount(int key) => manager.ResetCount(key);
    public int GetEventCount(int key) => manager.GetCount(key);

    public int GameValue(int key, object?[] args)
    {
        if (valueFuncs?.GetValueOrDefault(key) is { } value) return value(args);
        // Warn only once per key, because conditions query it every second.
        if (missingFuncs.Add(key)) CLog.Warning($"[{key}]没有注册对应的获取游戏数值函数");
        return 0;
    }

    public void RegisteredValueFunc(int key, Func<object?[], int> value)
    {
        valueFuncs ??= [];
        // The first function for a key stays in use; a later one is only logged.
        if (!valueFuncs.TryAdd(key, value)) CLog.Error($"[{key}]重复注册ValueFunc函数");
    }
}
