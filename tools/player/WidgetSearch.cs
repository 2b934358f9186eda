namespace Playing;

/// <summary>
/// Finds objects by paths such as "ShopUI/btnBuy". Each part of a path is the name of an open window, an outlet or an object, at any depth below the previous
/// part.
/// </summary>
public static class WidgetSearch
{
    public static IEnumerable<BaseUI> Windows => GameFrameEntry.HaveModule<UIModule>()?.UIList.Values ?? [];

    /// <summary>Returns the first visible object at a path, or a hidden one if there is no visible one. Searches the latest window first.</summary>
    public static SceneObject? Find(string path)
    {
        var names = path.Split('/');
        SceneObject? hidden = null;
        foreach (var found in Windows.Reverse().Where(static window => window.gameObject != null)
            .SelectMany(window => FindAllInWindow(window, names)).Concat(FindAllInScenes(names)))
        {
            if (found.IsActive) return found;
            hidden ??= found;
        }
        return hidden;
    }

    static IEnumerable<SceneObject> FindAllInWindow(BaseUI window, string[] names) =>
        FindAllBelow(window.gameObject, names[0] == window.GetType().Name ? names[1..] : names);

    static IEnumerable<SceneObject> FindAllInScenes(string[] names) =>
        Scenes.Find(names[0]) is { } top ? FindAllBelow(top, names[1..]) : [];

    static IEnumerable<SceneObject> FindAllBelow(SceneObject at, string[] names) =>
        names.Aggregate<string, IEnumerable<SceneObject>>([at], static (places, name) => places.SelectMany(place => FindAllBelow(place, name)));

    static IEnumerable<SceneObject> FindAllBelow(SceneObject at, string name) =>
        at.GetAllInBranch<Outlets>(inactiveToo: true).Select(outlets => outlets.Find(name)).OfType<SceneObject>()
            .Concat(GetDescendants(at).Where(part => part.Name == name));

    static IEnumerable<SceneObject> GetDescendants(SceneObject at) => at.Children.SelectMany(static child => GetDescendants(child).Prepend(child));

    /// <summary>Returns an object's full path from its window, such as "ShopUI/Panel/BtnBuy".</summary>
    public static string GetPath(SceneObject target)
    {
        var path = target.Name;
        for (var at = target; at.Parent != null && FindWindowByRootObject(at) == null; at = at.Parent) path = $"{at.Parent.Name}/{path}";
        return path;
    }

    public static BaseUI? FindWindow(SceneObject target)
    {
        for (var at = target; at != null; at = at.Parent)
            if (FindWindowByRootObject(at) is { } window) return window;
        return null;
    }

    static BaseUI? FindWindowByRootObject(SceneObject target) => Windows.FirstOrDefault(window => window.gameObject == target);
}
