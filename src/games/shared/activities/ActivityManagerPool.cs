using System.Reflection;

namespace CommonGameModule.Activity;

/// <summary>
/// Base class for additional saved data of one activity. Public subclasses with the attribute <see cref="ActivityResgister"/> are found automatically.
/// </summary>
[KnownOutside("For games with timed activities.")]
public abstract class NetStateDataManagerBase
{
    public abstract void OnInit();
    public abstract void OnSave();
    public abstract void OnRelease();
}

[KnownOutside("For games with timed activities.")]
[AttributeUsage(AttributeTargets.Class)]
public sealed class ActivityResgister(int activityID) : Attribute
{
    public int ActivityID { get; } = activityID;
}

/// <summary>Contains the data managers of the activities. Each activity has at most one.</summary>
[KnownOutside("For games with timed activities.")]
public sealed class ActivityManagerPool
{
    static ActivityManagerPool? instance;

    Dictionary<int, NetStateDataManagerBase>? managers;

    static ActivityManagerPool() => App.Exited += () => instance = null;

    public static ActivityManagerPool Instance => instance ??= new();

    public void OnInit()
    {
        managers = [];
        // Two games can use the same IDs for their activities. In this case, the class of the running game is used.
        var marked = Utility.AssemblyUtility.GameTypes.Where(static type => type.IsDefined(typeof(ActivityResgister)));
        foreach (var same in marked.GroupBy(static type => type.GetCustomAttribute<ActivityResgister>()!.ActivityID))
            SafeCall.Run(() => Add(same.Key, same.MaxBy(static type => type.Namespace?.Split('.')[0] == AppSetting.MineGameName)!));
        CLog.Log("初始化ActivityManagerPool完成");
    }

    /// <summary>Creates a data manager. If its initialisation fails, it isn't added, so that it can't overwrite its file later.</summary>
    void Add(int id, Type type)
    {
        var manager = (NetStateDataManagerBase)Activator.CreateInstance(type)!;
        manager.OnInit();
        managers![id] = manager;
    }

    /// <summary>Saves all data managers. An exception in one doesn't prevent the others from saving.</summary>
    public void SaveData()
    {
        foreach (var manager in managers?.Values ?? Enumerable.Empty<NetStateDataManagerBase>())
            try { manager.OnSave(); }
            catch (Exception failure) { Log.Error($"保存活动数据[{manager}]时发生异常={failure}"); }
    }

    public void OnRelease()
    {
        if (managers == null) return;
        SaveData();
        foreach (var manager in managers.Values) SafeCall.Run(manager.OnRelease);
        managers.Clear();
    }

    public T? GetModel<T>(int id) where T : NetStateDataManagerBase
    {
        if (managers?.GetValueOrDefault(id) is { } manager) return manager as T;
        Log.Error($"未找到[{id}]活动数据管理器");
        return null;
    }
}
