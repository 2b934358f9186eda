namespace Proj_serka.Fight;

public sealed class IdelState : CharacterStateBase;
