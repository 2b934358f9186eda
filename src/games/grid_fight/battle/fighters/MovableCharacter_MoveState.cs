namespace Proj_serka.Fight;

/// <summary>State in which a fighter walks to his target, until it is in reach or another fighter blocks the way.</summary>
public sealed class MovableCharacter_MoveState : CharacterStateBase
{
    public override void OnEnter(IFsm<CharacterBase> fsm)
    {
        base.OnEnter(fsm);
        belongCharacter.ResetSkillCD();
        belongCharacter.PlayAnima(FightConst.Anima_Move);
        belongCharacter.IsInCollide = false;
        FindTargetOrIdle();
    }

    protected override void UpdateFight()
    {
        if (!FindTargetOrIdle()) return;
        var obstacle = FindBlockingFighter();
        if (obstacle != null && obstacle != targetCharacter)
        {
            if (obstacle.CampType == belongCharacter.CampType) belongCharacter.IsInCollide = true;
            else
            {
                targetCharacter = obstacle;
                belongCharacter.RotateToTarget(obstacle, false);
            }
            ChangeState<MovableCharacter_FightState>(procedureOwner);
            return;
        }
        belongCharacter.RotateToTarget(targetCharacter, true);
        // Limit the step, so that the fighter doesn't run past his target in a long frame.
        var left = FightConst.GetCharacterDis(belongCharacter, targetCharacter) - belongCharacter.AttackDistance;
        var step = Math.Min((float)belongCharacter.CharacterConfig.moveSpeed * Clock.Delta, Math.Max(left, 0) + 0.01f);
        belongCharacter.CharacterObject.Move(Vector3.UnitZ * step);
        if (FightConst.GetCharacterDis(belongCharacter, targetCharacter) <= belongCharacter.AttackDistance)
            ChangeState<MovableCharacter_FightState>(procedureOwner);
    }
}
