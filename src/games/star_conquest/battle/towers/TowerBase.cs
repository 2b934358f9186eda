namespace Proj_rivo;

/// <summary>The parts of a tower's template.</summary>
public sealed class TowerBase : Component
{
    /// <summary>The plain tower, and the parent for the tower of a hero.</summary>
    public SceneObject? tran_main, tran_hero;
    /// <summary>The tower's models for its three sizes.</summary>
    public SceneObject[] towerObjs = [];
    /// <summary>The flags of the three sizes. Only towers of the general class show them.</summary>
    public SceneObject[] flags = [];
    /// <summary>The ice on a frozen tower, its growing block, and the frost around it.</summary>
    public SceneObject? ps_ice1, tran_ice, ani_ice1;
    /// <summary>The effects of the player's tools: the eye's, the fireball's and the bomb's.</summary>
    public SceneObject? effect_jx, effect_boom, effect_hz;
    /// <summary>The rain of a boss over one of the player's towers.</summary>
    public SceneObject? go_rain;
    /// <summary>The arrows that mark the possible targets of the tool that the player is dragging.</summary>
    public SceneObject? arrow_red, arrow_blue;
    /// <summary>Optional parts, which this game's template doesn't have.</summary>
    public SceneObject? go_groud, go_boss1_6;
    /// <summary>The elastic part of the tower. The tower's own object doesn't move, because lines and labels use its position.</summary>
    public SpringEffect? body;
    /// <summary>The part that casts the tower's shadow. It doesn't jump, so the shadow needn't be redrawn.</summary>
    public MeshRenderer? shade;
    /// <summary>The effect that is shown in the colour of a new owner.</summary>
    public SceneObject? burst;

    /// <summary>The stones at the tower's foot, which are visible while its soldiers are slowed down.</summary>
    public SceneObject? stones;
    /// <summary>A rim and a banner in the owner's colour, because this colour is hardly visible on the towers of heroes.</summary>
    public SceneObject? heroMarks;

    readonly List<ParticleRenderer> burstParticles = [];

    public void RefreshTowerGrade(int grade)
    {
        for (var i = 0; i < towerObjs.Length; i++) towerObjs[i].SetActive(i == grade);
        if (shade != null && grade < towerObjs.Length) shade.Mesh = towerObjs[grade].Get<MeshRenderer>()?.Mesh;
    }

    public void ShowBurst(Colour colour)
    {
        if (burst == null) return;
        if (burstParticles.Count == 0) burst.GetAllInBranch(burstParticles, inactiveToo: true);
        foreach (var part in burstParticles) part.Colour = colour;
        burst.SetActive(false);
        burst.SetActive(true);
    }
}
