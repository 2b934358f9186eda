namespace Proj_serka.Fight;

public sealed class MovableCharacter_MoveState : CharacterStateBase;
