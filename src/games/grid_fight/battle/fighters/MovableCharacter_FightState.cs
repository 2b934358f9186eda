namespace Proj_serka.Fight;

public sealed class MovableCharacter_FightState : CharacterStateBase;
