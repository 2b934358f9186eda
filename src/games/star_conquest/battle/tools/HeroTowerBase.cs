namespace Proj_rivo;

/// <summary>The tower of a hero, with one object for each of its levels.</summary>
public sealed class HeroTowerBase : Component
{
    public SceneObject[] lvGo = [];

    [KnownOutside] public void ChangeHeroLv(int level)
    {
        for (var i = 0; i < lvGo.Length; i++) lvGo[i].SetActive(i + 1 == level);
    }
}
