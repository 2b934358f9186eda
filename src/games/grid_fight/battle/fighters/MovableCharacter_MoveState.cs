namespace Proj_serka.Fight;

/// <summary>Walks to his target, until it is in reach or somebody stands in the way.</summary>
public sealed class MovableCharacter_MoveState : CharacterStateBase
{
    /// <summary>They meet a little sideways, so that the player sees both.</summary>
    const float Slant = 0.4f;

    public override void OnEnter(IFsm<CharacterBase> fsm)
    {
        base.OnEnter(fsm);
        belongCharacter.ResetSkillCD();
        belongCharacter.PlayAnima(FightConst.Anima_Move);
        belongCharacter.IsInCollide = false;
        FindTarget();
    }

    protected override void Act()
    {
        if (!FindTarget()) return;
        var obstacle = FindObstacle();
        if (obstacle != null && obstacle != targetCharacter)
        {
            if (obstacle.CampType == belongCharacter.CampType) belongCharacter.IsInCollide = true;
            else
            {
                targetCharacter = obstacle;
                belongCharacter.RotateToTarget(obstacle, false);
            }
            ChangeState<MovableCharacter_FightState>(procedureOwner);
            return;
        }
        belongCharacter.RotateToTarget(targetCharacter, true);
        // Never past him, however long a frame was.
        var left = FightConst.GetCharacterDis(belongCharacter, targetCharacter) - belongCharacter.AttackDistance;
        var step = Math.Min((float)belongCharacter.CharacterConfig.moveSpeed * Clock.Delta, Math.Max(left, 0) + 0.01f);
        belongCharacter.CharacterObject!.Move(new Vector3(Slant, 0, 1) * step);
        belongCharacter.CharacterObject.Move(AwayFromFriends() * step, ownAxes: false);
        if (FightConst.GetCharacterDis(belongCharacter, targetCharacter) <= belongCharacter.AttackDistance) ChangeState<MovableCharacter_FightState>(procedureOwner);
    }

    /// <summary>Those who walk to the same opponent stand around him, not in each other.</summary>
    Vector3 AwayFromFriends()
    {
        const float room = 0.85f;
        var (place, away) = (belongCharacter.CharacterObject!.Position, Vector3.Zero);
        foreach (var friend in FightControl.I.GetCharactersByCamp(belongCharacter.CampType, true))
        {
            var way = place - friend.CharacterObject!.Position;
            var distance = way.Length();
            if (friend != belongCharacter && friend.CanbeAttacked && distance is > 0.001f and < room) away += way / distance * (1 - distance / room);
        }
        return away;
    }
}
