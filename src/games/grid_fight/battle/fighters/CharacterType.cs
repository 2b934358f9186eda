namespace Proj_serka.Fight;

/// <summary>
/// Types of fighters: those who walk and strike, those who shoot from their cell, and assassins, who leap behind the enemy. <see cref="CharacterConfig.type"/>
/// contains the type.
/// </summary>
public enum CharacterType { MovableAttacker = 1, UnMovableAttacker, Assassin }
