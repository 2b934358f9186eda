namespace GameFramework;

/// <summary>Finds the named objects of a template, for code that isn't a window or list item.</summary>
public class OutletObjects
{
    readonly Dictionary<string, SceneObject?> objects = [];
    string ownerName = "";

    public OutletObjects(SceneObject? owner)
    {
        if (owner == null) return;
        ownerName = owner.Name;
        if (owner.Get<IUIoutlet>() is { } list) AddOutlets(list, objects);
        else CLog.Warning($"[{ownerName}]对象未挂载Outlet组件");
    }

    /// <summary>Adds the named objects to a dictionary. If a name occurs twice, only its first object is added.</summary>
    internal static void AddOutlets(IUIoutlet from, Dictionary<string, SceneObject?> into)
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
