namespace Proj_serka.Fight;

/// <summary>The weapon that a melee fighter throws at a target out of his reach. It arrives at the moment of the blow.</summary>
sealed class ThrownWeapon(SceneObject figure)
{
    const string Hand = "Hand";
    /// <summary>Scale of the weapon relative to the one in the hand, height of its arc over the fighters in between, and number of its turns.</summary>
    const float Size = 1.6f, ArcHeight = 1.6f, Turns = 2;

    SceneObject? weapon;
    CharacterBase? target;
    Vector3 from;
    float age, wholeTime;

    public void StartFlight(CharacterBase at, float seconds)
    {
        if (figure.FindDescendant(Hand) is not { } hand) return;
        weapon ??= CreateWeaponCopy(hand);
        (target, from, age, wholeTime) = (at, hand.Position, 0, seconds);
        weapon.SetActive(true);
    }

    public void Update()
    {
        if (target == null) return;
        age += Clock.Delta;
        var (share, to) = (Ease.QuadIn.GetProgress(MathF.Min(age / wholeTime, 1)), target.VisibleBodyPoint);
        weapon!.Position = FightConst.GetBeizerPoint(share, from, (from + to) / 2 + Vector3.UnitY * ArcHeight, to);
        weapon.LocalAngles = new(360 * Turns * share, 0, 0);
        if (age < wholeTime) return;
        weapon.SetActive(false);
        target = null;
    }

    SceneObject CreateWeaponCopy(SceneObject hand)
    {
        var copy = new SceneObject("Thrown", figure) { LocalScale = hand.WorldScale * Size };
        var (held, thrown) = (hand.Get<MeshRenderer>()!, copy.Add<MeshRenderer>());
        (thrown.Mesh, thrown.EdgeWidth, thrown.EdgeColour) = (held.Mesh, held.EdgeWidth, held.EdgeColour);
        return copy;
    }
}
