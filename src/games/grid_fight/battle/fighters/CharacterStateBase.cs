namespace Proj_serka.Fight;

/// <summary>What a fighter is doing. Whoever has no health left dies in every state.</summary>
public abstract class CharacterStateBase : FsmState<CharacterBase>
{
    protected IFsm<CharacterBase> procedureOwner = null!;

    protected CharacterBase belongCharacter => procedureOwner.Owner;
    protected CharacterBase? targetCharacter { get => belongCharacter.TargetCharacter; set => belongCharacter.TargetCharacter = value; }
}
