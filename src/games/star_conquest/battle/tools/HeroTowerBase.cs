namespace Proj_rivo;

/// <summary>The levels of a hero's tower, one object each.</summary>
public sealed class HeroTowerBase : Component
{
    public SceneObject[] lvGo = [];

    [KnownOutside] public void ChangeHeroLv(int level)
    {
        for (var i = 0; i < lvGo.Length; i++) lvGo[i].SetActive(i + 1 == level);
    }
}
