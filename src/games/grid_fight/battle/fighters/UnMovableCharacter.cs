namespace Proj_serka.Fight;

/// <summary>Shoots from his cell, however far.</summary>
public sealed class UnMovableCharacter() : CharacterBase(new IdelState(), new UnMovableCharacter_FightState(), new DeadState());
