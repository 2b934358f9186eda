namespace Proj_serka.Fight;

/// <summary>Who strikes somebody out of reach throws what he holds in his hand. It arrives with the blow.</summary>
sealed class ThrownWeapon(SceneObject figure)
{
    const string Hand = "Hand";
    /// <summary>Larger than in the hand, and over the heads of those in between.</summary>
    const float Size = 1.4f, ArcHeight = 1.6f, Turns = 2;

    SceneObject? weapon;

    public void Fly(CharacterBase target, float seconds)
    {
        if (figure.FindBelow(Hand) is not { } hand) return;
        weapon ??= MakeCopy(hand);
        weapon.SetActive(true);
        var from = hand.Position;
        Tweens.TweenValue(weapon, static _ => 0, (thrown, share) =>
        {
            var to = target.BodyPoint + target.Aside;
            thrown.Position = FightConst.GetBeizerPoint(share, from, (from + to) / 2 + Vector3.UnitY * ArcHeight, to);
            thrown.LocalAngles = new(360 * Turns * share, 0, 0);
        }, 1, seconds).SetEase(Ease.QuadIn).WhenDone(() => weapon.SetActive(false));
    }

    SceneObject MakeCopy(SceneObject hand)
    {
        var copy = new SceneObject("Thrown", figure) { LocalScale = hand.WorldScale * Size };
        var (held, thrown) = (hand.Get<MeshView>()!, copy.Add<MeshView>());
        (thrown.Mesh, thrown.EdgeWidth, thrown.EdgeColour) = (held.Mesh, held.EdgeWidth, held.EdgeColour);
        return copy;
    }
}
