/*
 * Handles a fighter's death on entry, through CharacterDead.
 */
namespace Proj_serka.Fight;

public sealed class DeadState : CharacterStateBase
{
    public override void OnEnter(IFsm<CharacterBase> fsm)
    {
        base.OnEnter(fsm);
        // Until IsDead is true, the inherited update keeps requesting this state.
        belongCharacter.CharacterDead();
    }
}
