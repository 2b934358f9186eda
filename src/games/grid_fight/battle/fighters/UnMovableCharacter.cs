namespace Proj_serka.Fight;

/// <summary>A shooter, who attacks from his cell at any distance.</summary>
public sealed class UnMovableCharacter() : CharacterBase(new IdelState(), new UnMovableCharacter_FightState(), new DeadState());
