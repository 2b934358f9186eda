namespace GameFramework;

/// <summary>Settings of a build: the group of servers to which it belongs, and templates for the SDK.</summary>
public sealed class ResourceCollection
{
    const string Table = "ResourceCollection";

    sealed class Row
    {
        public DomainGroup domainGroup = DomainGroup.A;
        public string Evaluate = "", LoginoutUIV = "", LoginoutUIH = "";
    }

    public DomainGroup domainGroup { get; private init; }
    public Template? Evaluate { get; private init; }
    public Template? LoginoutUIV { get; private init; }
    public Template? LoginoutUIH { get; private init; }

    /// <summary>Reads the settings of the build. Returns null if it has none.</summary>
    public static ResourceCollection? Load()
    {
        if (Assets.Find<TextAsset>(Table) is not { } text || !PlainJson.TryRead<Row>(text.Text, out var row)) return null;
        return new()
        {
            domainGroup = row.domainGroup,
            Evaluate = Find(row.Evaluate), LoginoutUIV = Find(row.LoginoutUIV), LoginoutUIH = Find(row.LoginoutUIH),
        };
        static Template? Find(string path) => path.Length > 0 ? Assets.Find<Template>(path) : null;
    }

    /// <summary>Logs an error if the build was published for another group of servers than the one in its settings.</summary>
    public void CheckDomainGroup()
    {
        CLog.Log("检测域名是否合规");
        if (SDKToolManager.Instance is not { } tools) return;
        var published = tools.GetGameNetGroup();
        if (published == (domainGroup == DomainGroup.None ? "O" : domainGroup.ToString())) return;
        Log.Error($"域名不合法：资管桶选择的是[{domainGroup}]域名，实际发布任务为[{published}]");
        tools.ShowToast("错误!，域名隔离发生异常!!!");
    }
}
