namespace Proj_serka.Fight;

/// <summary>State in which a shooter attacks his target from his cell.</summary>
public sealed class UnMovableCharacter_FightState : CharacterStateBase
{
    protected override void UpdateFight()
    {
        if (!FindTargetOrIdle()) return;
        belongCharacter.RotateToTarget(targetCharacter, true);
        UseReadySkill();
    }
}
