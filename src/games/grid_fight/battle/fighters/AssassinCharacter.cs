namespace Proj_serka.Fight;

/// <summary>Leaps behind the enemy, then strikes. Nobody catches him before he has landed.</summary>
public sealed class AssassinCharacter()
    : CharacterBase(new IdelState(), new AssassinCharacter_JumpState(), new MovableCharacter_MoveState(), new MovableCharacter_FightState(), new DeadState())
{
    /// <summary>He leaps only once.</summary>
    public override Type FirstState => typeof(MovableCharacter_MoveState);

    public override void Init(int configId, CampType camp)
    {
        base.Init(configId, camp);
        CanbeAttacked = false;
    }
}
