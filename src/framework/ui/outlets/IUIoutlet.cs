namespace GameFramework;

/// <summary>The named parts of a template, which windows and list items bind.</summary>
public interface IUIoutlet
{
    SceneObject MgameObject { get; }
    List<OutletInfo> OutletInfos { get; }
}
