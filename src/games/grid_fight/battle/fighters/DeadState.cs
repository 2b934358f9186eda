namespace Proj_serka.Fight;

public sealed class DeadState : CharacterStateBase;
