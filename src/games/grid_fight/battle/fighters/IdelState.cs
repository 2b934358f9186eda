namespace Proj_serka.Fight;

/// <summary>Nobody is there to fight.</summary>
public sealed class IdelState : CharacterStateBase
{
    public override void OnEnter(IFsm<CharacterBase> fsm)
    {
        base.OnEnter(fsm);
        targetCharacter = null;
        belongCharacter.PlayAnima(FightConst.Anima_Idle);
    }

    protected override void Act()
    {
        targetCharacter = belongCharacter.GetTargetCharacter();
        if (targetCharacter == null) return;
        if (belongCharacter.CharacterConfig.type == (int)CharacterType.UnMovableAttacker) ChangeState<UnMovableCharacter_FightState>(procedureOwner);
        else ChangeState<MovableCharacter_MoveState>(procedureOwner);
    }
}
