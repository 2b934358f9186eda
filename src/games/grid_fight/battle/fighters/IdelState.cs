/*
 * On each update, asks the fighter for a target and, once there is one, switches to the state in
 * his StateAfterIdle, so that walkers and shooters can share this class.
 */
namespace Proj_serka.Fight;

/// <summary>State of a fighter without an opponent to attack.</summary>
public sealed class IdelState : CharacterStateBase
{
    public override void OnEnter(IFsm<CharacterBase> fsm)
    {
        base.OnEnter(fsm);
        targetCharacter = null;
        belongCharacter.PlayAnima(FightConst.Anima_Idle);
    }

    protected override void UpdateFight()
    {
        targetCharacter = belongCharacter.GetTargetCharacter();
        if (targetCharacter != null) ChangeState(procedureOwner, belongCharacter.StateAfterIdle);
    }
}
