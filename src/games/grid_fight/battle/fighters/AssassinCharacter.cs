namespace Proj_serka.Fight;

/// <summary>A fighter who leaps behind the enemy at the start of the fight. He can't be attacked until he has landed.</summary>
public sealed class AssassinCharacter()
    : CharacterBase(new IdelState(), new AssassinCharacter_JumpState(), new MovableCharacter_MoveState(), new MovableCharacter_FightState(), new DeadState())
{
    /// <summary>An idle assassin walks to his next opponent instead of leaping, because he leaps only once, at the start of the fight.</summary>
    public override Type StateAfterIdle => typeof(MovableCharacter_MoveState);

    public override void Init(int configId, CampType camp)
    {
        base.Init(configId, camp);
        CanbeAttacked = false;
    }
}
