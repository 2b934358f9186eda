namespace Proj_serka.Fight;

/// <summary>What a fighter is doing. Whoever has no health left dies in every state.</summary>
public abstract class CharacterStateBase : FsmState<CharacterBase>
{
    protected IFsm<CharacterBase> procedureOwner = null!;

    protected CharacterBase belongCharacter => procedureOwner.Owner;
    protected CharacterBase? targetCharacter { get => belongCharacter.TargetCharacter; set => belongCharacter.TargetCharacter = value; }

    public override void OnInit(IFsm<CharacterBase> fsm)
    {
        base.OnInit(fsm);
        procedureOwner = fsm;
    }

    public override void OnUpdate(IFsm<CharacterBase> fsm, float elapse, float realElapse)
    {
        base.OnUpdate(fsm, elapse, realElapse);
        if (belongCharacter is { IsDead: false, HP: <= 0 }) ChangeState<DeadState>(fsm);
        else if (belongCharacter.ActiveUpdate) Act();
    }

    /// <summary>Every frame of the fight.</summary>
    protected virtual void Act() { }

    /// <summary>Keeps a living target, else looks for one; without any he waits.</summary>
    protected bool FindTarget()
    {
        if (FightConst.IsLoseCharacter(targetCharacter)) targetCharacter = belongCharacter.GetTargetCharacter();
        if (targetCharacter != null) return true;
        ChangeState<IdelState>(procedureOwner);
        return false;
    }

    /// <summary>Who stands right before him on the way to his target.</summary>
    protected CharacterBase? FindObstacle()
    {
        var from = belongCharacter.PhysicPoint;
        var way = (targetCharacter!.CharacterObject!.Position - from) with { Y = 0 };
        return Physics.Raycast(new(from, way), FightConst.Character_Collider_Dis, Layers.All, out var hit) ? FightControl.I.GetCharacter(hit.Object) : null;
    }

    protected void Strike()
    {
        var skill = belongCharacter.GetPlaySkill();
        if (skill >= 0) belongCharacter.PlaySkill(skill, targetCharacter);
    }
}
