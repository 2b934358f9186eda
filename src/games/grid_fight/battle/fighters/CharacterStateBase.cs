namespace Proj_serka.Fight;

/// <summary>Base class of a fighter's states. In every state, a fighter without health changes to <see cref="DeadState"/>.</summary>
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
        else if (belongCharacter.ActiveUpdate) UpdateFight();
    }

    /// <summary>Called in every frame while the fighter takes part in a fight.</summary>
    protected virtual void UpdateFight() { }

    /// <summary>
    /// Keeps the current target if it is alive, and otherwise looks for another one. Returns false and makes the fighter idle if there is none.
    /// </summary>
    protected bool FindTargetOrIdle()
    {
        if (FightConst.IsLoseCharacter(targetCharacter)) targetCharacter = belongCharacter.GetTargetCharacter();
        if (targetCharacter != null) return true;
        ChangeState<IdelState>(procedureOwner);
        return false;
    }

    /// <summary>Returns the fighter who stands directly in the way to the target, or null if the way is free.</summary>
    protected CharacterBase? FindBlockingFighter()
    {
        var from = belongCharacter.PhysicPoint;
        var way = (targetCharacter!.CharacterObject.Position - from) with { Y = 0 };
        return Physics.Raycast(new(from, way), FightConst.Character_Collider_Dis, Layers.All, out var hit) ? FightControl.I.GetCharacter(hit.Object) : null;
    }

    protected void UseReadySkill()
    {
        var skill = belongCharacter.GetPlaySkill();
        if (skill >= 0) belongCharacter.PlaySkill(skill, targetCharacter);
    }
}
