namespace GameFramework;

/// <summary>The list of a model's named objects. On the root of a template, it contains all elements with the attribute outlet="...".</summary>
[KnownOutside]
public sealed class ModelOutlet : Outlets
{
    List<ModelOutletInfo>? infos;
    Dictionary<string, SceneObject>? m_dicOutletInfo;

    public List<ModelOutletInfo> OutletInfos => infos ??= [.. Names.Zip(Objects, static (name, node) => new ModelOutletInfo(name, node))];

    /// <summary>Maps names to objects. Created on first use. If a name occurs twice, its first object counts.</summary>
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
