namespace Proj_serka.Fight;

/// <summary>Walks to his target and strikes.</summary>
public sealed class MovableCharacter : CharacterBase;
