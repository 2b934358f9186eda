namespace Proj_serka.Fight;

/// <summary>Shoots at whoever is there, from where he stands.</summary>
public sealed class UnMovableCharacter_FightState : CharacterStateBase
{
    protected override void Act()
    {
        if (!FindTarget()) return;
        belongCharacter.RotateToTarget(targetCharacter, true);
        Strike();
    }
}
