namespace Proj_serka.Fight;

/// <summary>A melee fighter, who walks to his target and strikes it.</summary>
public sealed class MovableCharacter() : CharacterBase(new IdelState(), new MovableCharacter_MoveState(), new MovableCharacter_FightState(), new DeadState());
