using System.Reflection;

namespace GameFramework;

/// <summary>
/// Shows red dots on UI elements that have something new for the player. Triggers decide this, one for each type of red dot. A game
/// with red dots must get this module before the framework starts, because the triggers are created then.
/// </summary>
[KnownOutside("For games that show red dots.")]
public sealed class RedDotModule : GameFrameModule
{
    readonly Dictionary<int, RedDotTriggerBase> triggers = [];
    readonly Dictionary<int, List<RedDotItemBase>> items = [];

    public override int Priority => ModulePriority.RedDotModule;

    public override void Init(object?[] args)
    {
        triggers.Clear();
        items.Clear();
        Log.Info("初始化RedDotModule完成");
        FinishInit();
    }

    public override void Start()
    {
        foreach (var type in Utility.AssemblyUtility.GameTypes)
        {
            if (type.GetCustomAttribute<RedDotTrigger>() is not { } mark) continue;
            Log.Info(type.FullName!);
            if (mark.GameName != AppSetting.MineGameName) continue;
            var trigger = (RedDotTriggerBase)Activator.CreateInstance(type)!;
            if (triggers.ContainsKey(mark.RedDotType))
                CLog.Warning($"RedDotModule---注册红点触发器时，检测到有红点类型【{mark.RedDotType}】有重复的触发器，程序将使用最新的触发器");
            triggers[mark.RedDotType] = trigger;
        }
    }

    public override void Update(float elapse, float realElapse) { }
    public override void Shutdown() { }

    /// <summary>Updates the red dots of all elements with this type. Must be called when the trigger's result may have changed.</summary>
    public void NotifyAll(int type, RedDotArgsBase? args = null)
    {
        if (!items.TryGetValue(type, out var listeners)) return;
        for (var i = 0; i < listeners.Count; i++)
            if (listeners[i] is { IsAlive: true } item) item.SetRedDotState(AnyTypeShows(item.redDotTypes, args), false);
    }

    public void RegisterItem(int[]? types, RedDotItemBase item)
    {
        foreach (var type in types ?? [])
        {
            if (!items.TryGetValue(type, out var list)) items[type] = list = [];
            list.Add(item);
        }
    }

    public void UnregisterItem(RedDotItemBase item)
    {
        foreach (var list in items.Values) list.RemoveAll(other => other == item);
    }

    public bool AnyTypeShows(int[]? types, RedDotArgsBase? args = null)
    {
        foreach (var type in types ?? [])
            if (TypeShows(type, args)) return true;
        return false;
    }

    public bool TypeShows(int type, RedDotArgsBase? args = null) => triggers.TryGetValue(type, out var trigger) && trigger.ShowRedDot(args);
}
