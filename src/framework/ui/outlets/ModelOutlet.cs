namespace GameFramework;

/// <summary>Named parts of a model: a template's root that has it knows the elements that say outlet="...".</summary>
[KnownOutside]
public sealed class ModelOutlet : Outlets
{
    List<ModelOutletInfo>? infos;
    Dictionary<string, SceneObject>? m_dicOutletInfo;

    public List<ModelOutletInfo> OutletInfos => infos ??= [.. Names.Zip(Objects, static (name, node) => new ModelOutletInfo(name, node))];

    /// <summary>Made on first use. Of two parts with one name the first counts.</summary>
    public Dictionary<string, SceneObject> dicOutletInfo
    {
        get
        {
            if (m_dicOutletInfo != null) return m_dicOutletInfo;
            m_dicOutletInfo = [];
            foreach (var info in OutletInfos) m_dicOutletInfo.TryAdd(info.NodeName, info.transform);
            return m_dicOutletInfo;
        }
    }

    public SceneObject? GetNode(string name) => dicOutletInfo.GetValueOrDefault(name);
    public T? GetComponent<T>(string name) where T : class => GetNode(name)?.Get<T>();
}

[KnownOutside]
public sealed record ModelOutletInfo(string NodeName, SceneObject transform);
