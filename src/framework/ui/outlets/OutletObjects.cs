namespace GameFramework;

/// <summary>Finds the named parts of an object for code that has no window.</summary>
public class OutletObjects
{
    readonly Dictionary<string, SceneObject?> objects = [];
    string ownerName = "";

    public OutletObjects(SceneObject? owner)
    {
        if (owner == null) return;
        ownerName = owner.Name;
        if (owner.Get<IUIoutlet>() is { } list) Read(list, objects);
        else CLog.Warning($"[{ownerName}]对象未挂载Outlet组件");
    }

    /// <summary>A name that comes twice means its first part.</summary>
    internal static void Read(IUIoutlet from, Dictionary<string, SceneObject?> into)
    {
        foreach (var info in from.OutletInfos) into.TryAdd(info.Name, info.Object as SceneObject);
    }

    public SceneObject? GetGameObject(string name)
    {
        if (objects.TryGetValue(name, out var part)) return part;
        CLog.Warning($"在[{ownerName}]未找到GameObject对象,请在UIOutlet中设置:{name}");
        return null;
    }

    public T? GetComponen<T>(string name) where T : class => GetGameObject(name)?.Get<T>();

    [KnownOutside] public virtual void Dispose()
    {
        objects.Clear();
        ownerName = "";
    }
}
