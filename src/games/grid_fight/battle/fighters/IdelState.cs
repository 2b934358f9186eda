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
        if (targetCharacter != null) ChangeState(procedureOwner, belongCharacter.FirstState);
    }
}
