namespace GameFramework;

/// <summary>The outlet list that every template gets whose elements say outlet="...".</summary>
public sealed class UIOutlet : Outlets, IUIoutlet
{
    List<OutletInfo>? infos;

    public SceneObject MgameObject => Object;
    public List<OutletInfo> OutletInfos => infos ??= [.. Names.Zip(Objects, static (name, part) => new OutletInfo { Name = name, Object = part })];
}
