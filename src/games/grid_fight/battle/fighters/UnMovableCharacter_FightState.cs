namespace Proj_serka.Fight;

public sealed class UnMovableCharacter_FightState : CharacterStateBase;
