namespace GameFramework;

/// <summary>The list of a template's named objects. It is added to every template that has elements with the attribute outlet="...".</summary>
public sealed class UIOutlet : Outlets, IUIoutlet
{
    List<OutletInfo>? infos;

    public SceneObject MgameObject => Object;
    public List<OutletInfo> OutletInfos => infos ??= [.. Names.Zip(Objects, static (name, part) => new OutletInfo { Name = name, Object = part })];
}
