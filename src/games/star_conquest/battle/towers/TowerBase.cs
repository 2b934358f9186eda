namespace Proj_rivo;

/// <summary>The parts of a tower's template.</summary>
public sealed class TowerBase : Component
{
    /// <summary>The plain tower, and the place for a hero's.</summary>
    public SceneObject? tran_main, tran_hero;
    /// <summary>The three sizes.</summary>
    public SceneObject[] towerObjs = [];
    public SceneObject? go_groud, ps_ice1, ani_ice1, tran_ice, effect_jx, effect_boom, effect_hz, go_boss1_6, go_rain, arrow_red, arrow_blue;

    public void RefreshTowerGrade(int grade)
    {
        for (var i = 0; i < towerObjs.Length; i++) towerObjs[i].SetActive(i == grade);
    }
}
