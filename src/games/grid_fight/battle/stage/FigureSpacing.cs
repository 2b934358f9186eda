using Proj_serka.Fight;

namespace Proj_serka;

/// <summary>
/// Draws fighters side by side even if they fight at the same position. Each fighter is drawn at an offset, which disappears as soon as there is room again.
/// The fight itself doesn't depend on the offsets.
/// </summary>
public sealed class FigureSpacing : Component
{
    /// <summary>
    /// Space that each fighter needs, in world units. The depth is larger than the width, because the camera looks down from above and shortens distances in
    /// depth.
    /// </summary>
    static readonly Vector3 room = new(1.12f, 1, 1.85f);
    /// <summary>Maximum offset in world units, and the rates per second at which it grows and shrinks.</summary>
    const float MaxOffset = 2.2f, GrowthRate = 7, ReturnRate = 0.5f;
    const float Sideways = 0.3f;
    /// <summary>Distance in depth that two opponents need if one stands directly behind the other. They need less if they are also apart sideways.</summary>
    const float HiddenDepth = 2.7f;
    /// <summary>Maximum distance from the middle of the field to the side, in world units.</summary>
    const float Border = 2.65f;

    readonly List<CharacterBase> crowd = [];
    /// <summary>For each fighter in the crowd, the sum of the directions in which the others push him in this frame.</summary>
    readonly List<Vector3> pushes = [];

    protected override void OnLateFrame()
    {
        if (!LevelControl.I.ActiveUpdate) return;
        CollectAttackableFighters(CampType.Player);
        CollectAttackableFighters(CampType.Enemy);
        for (var i = 0; i < crowd.Count; i++)
            for (var j = i + 1; j < crowd.Count; j++) PushFightersApart(i, j);
        for (var i = 0; i < crowd.Count; i++) UpdateVisualOffset(crowd[i], pushes[i]);
        crowd.Clear();
        pushes.Clear();
    }

    void CollectAttackableFighters(CampType camp)
    {
        foreach (var fighter in FightControl.I.GetCharactersByCamp(camp, true))
        {
            // Skip fighters who can't be attacked: they are leaping and need no space on the ground.
            if (!fighter.CanbeAttacked) continue;
            crowd.Add(fighter);
            pushes.Add(default);
        }
    }

    void PushFightersApart(int one, int other)
    {
        var between = crowd[one].VisiblePosition - crowd[other].VisiblePosition;
        var way = between / room;
        way.Y = 0;
        var distance = way.Length();
        if (crowd[one].CampType != crowd[other].CampType)
            distance = MathF.Min(distance, MathF.Abs(between.X) / room.X + MathF.Abs(between.Z) / HiddenDepth);
        if (distance >= 1) return;
        // Push both fighters mainly sideways, because a fighter directly behind another is hard to see, too.
        var aside = new Vector3(way.X < 0 ? way.X - Sideways : way.X + Sideways, 0, way.Z / 2);
        var push = Vector3.Normalize(aside) * (1 - distance) * room / 2;
        pushes[one] += push;
        pushes[other] -= push;
    }

    static void UpdateVisualOffset(CharacterBase fighter, Vector3 push)
    {
        var offset = fighter.VisualOffset * MathF.Exp(-ReturnRate * Clock.Delta) + push * (1 - MathF.Exp(-GrowthRate * Clock.Delta));
        if (offset.Length() > MaxOffset) offset *= MaxOffset / offset.Length();
        var x = fighter.CharacterObject.Position.X;
        var border = MathF.Max(Border, MathF.Abs(x));
        fighter.VisualOffset = offset with { X = Math.Clamp(offset.X, -border - x, border - x) };
    }
}
