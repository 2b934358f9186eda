namespace GameFramework;

/// <summary>The list of a template's named objects, which windows and list items find by name.</summary>
public interface IUIoutlet
{
    SceneObject MgameObject { get; }
    List<OutletInfo> OutletInfos { get; }
}
