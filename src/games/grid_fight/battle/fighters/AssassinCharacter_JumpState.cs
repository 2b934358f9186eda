namespace Proj_serka.Fight;

public sealed class AssassinCharacter_JumpState : CharacterStateBase;
