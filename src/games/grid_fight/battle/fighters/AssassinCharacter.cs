namespace Proj_serka.Fight;

/// <summary>Leaps behind the enemy, then strikes.</summary>
public sealed class AssassinCharacter : CharacterBase;
