namespace Proj_rivo;

/// <summary>The parts of a tower's template.</summary>
public sealed class TowerBase : Component
{
    /// <summary>The plain tower, and the place for a hero's.</summary>
    public SceneObject? tran_main, tran_hero;
    /// <summary>The three sizes.</summary>
    public SceneObject[] towerObjs = [];
    /// <summary>Where each size of a round keep has its flag.</summary>
    public SceneObject[] flags = [];
    public SceneObject? go_groud, ps_ice1, ani_ice1, tran_ice, effect_jx, effect_boom, effect_hz, go_boss1_6, go_rain, arrow_red, arrow_blue;
    /// <summary>What hops when somebody arrives. The tower's own object stays: lines and labels hold on to it.</summary>
    public SpringEffect? body;
    /// <summary>Stands in the tower and throws its shadow, which so need not be drawn anew with every hop.</summary>
    public MeshRenderer? shade;
    /// <summary>Shown in the colour of the new owner.</summary>
    public SceneObject? burst;

    /// <summary>Lie at its foot while its soldiers walk in stone boots.</summary>
    public SceneObject? stones;
    /// <summary>A rim and a banner: heroes' towers have little room for their owner's colour.</summary>
    public SceneObject? heroMarks;

    readonly List<ParticleRenderer> scraps = [];

    public void RefreshTowerGrade(int grade)
    {
        for (var i = 0; i < towerObjs.Length; i++) towerObjs[i].SetActive(i == grade);
        if (shade != null && grade < towerObjs.Length) shade.Mesh = towerObjs[grade].Get<MeshRenderer>()?.Mesh;
    }

    public void Burst(Colour colour)
    {
        if (burst == null) return;
        if (scraps.Count == 0) burst.GetAllInDescendants(scraps, inactiveToo: true);
        foreach (var part in scraps) part.Colour = colour;
        burst.SetActive(false);
        burst.SetActive(true);
    }
}
