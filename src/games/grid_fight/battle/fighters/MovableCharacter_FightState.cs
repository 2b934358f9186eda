namespace Proj_serka.Fight;

/// <summary>
/// State in which a melee fighter attacks the target in his reach. If a fighter of his own camp blocks the way, he attacks from where he stands.
/// </summary>
public sealed class MovableCharacter_FightState : CharacterStateBase
{
    protected override void UpdateFight()
    {
        if (!CheckTarget()) return;
        belongCharacter.StopRunAnimation();
        belongCharacter.RotateToTarget(targetCharacter, false);
        UseReadySkill();
    }

    /// <summary>Returns whether the fighter can strike now. If his target is dead or out of reach, he walks again.</summary>
    bool CheckTarget()
    {
        if (!FightConst.IsLoseCharacter(targetCharacter))
        {
            if (belongCharacter.IsInCollide)
            {
                belongCharacter.IsInCollide = FindBlockingFighter() is { } obstacle && obstacle.CampType == belongCharacter.CampType;
                return belongCharacter.IsInCollide;
            }
            if (FightConst.GetCharacterDis(belongCharacter, targetCharacter) <= belongCharacter.AttackDistance) return true;
        }
        ChangeState<MovableCharacter_MoveState>(procedureOwner);
        return false;
    }
}
