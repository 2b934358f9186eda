namespace Proj_serka.Fight;

/// <summary>Walks to his target and strikes.</summary>
public sealed class MovableCharacter() : CharacterBase(new IdelState(), new MovableCharacter_MoveState(), new MovableCharacter_FightState(), new DeadState());
