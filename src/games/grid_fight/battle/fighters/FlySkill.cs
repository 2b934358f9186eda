namespace Proj_serka.Fight;

/// <summary>Flies after its target. Its effect is hidden after a hit, and shown again at the next shot.</summary>
public sealed class FlySkill : SkillBase
{
    readonly UpdateManager.UpdateHandle update;
    int updateId = -1, skillEId = -1;
    /// <summary>None until the effect has come and the shot is on its way.</summary>
    SceneObject? skillObject;

    public FlySkill() => update = Update;

    float moveSpeed => (float)skillConfig.moveSpeed;

    public override void SetSkillData(CharacterBase belong, CharacterBase? target)
    {
        base.SetSkillData(belong, target);
        if (FightConst.IsLoseCharacter(belong))
        {
            Dispose();
            return;
        }
        PlaySound();
        if (skillEId < 0) skillEId = EffectDefine.PlayEffect(skillConfig.playEID, GameDefine.OutsideCamreaPos, null);
        updateId = UpdateManager.AddFixedHandle(update);
        ActiveUpdate = true;
    }

    public override void Update()
    {
        if (!ActiveUpdate) return;
        if (FightConst.IsLoseCharacter(Belong) || !CheckTarget()) Dispose();
        else if (skillObject != null) UpdateFly(skillObject);
        else Launch();
    }

    bool CheckTarget()
    {
        if (FightConst.IsLoseCharacter(Target)) Target = Belong!.GetTargetCharacter();
        return Target != null;
    }

    void Launch()
    {
        if (GameFrameEntry.GetModule<EffectModule>().Get(skillEId)?.instance is not { IsAlive: true } effect) return;
        effect.SetActive(false);
        effect.Position = Belong!.PhysicPoint;
        effect.LookAt(Target!.BodyPoint);
        effect.SetActive(true);
        skillObject = effect;
    }

    void UpdateFly(SceneObject shot)
    {
        if (!shot.IsAlive) return;
        shot.LookAt(Target!.BodyPoint);
        shot.Move(Vector3.UnitZ * moveSpeed * Clock.FixedStep);
        if (Vector3.Distance(shot.Position, Target.BodyPoint) >= SkillHitDis) return;
        Target.UnderAttack(this);
        Dispose();
    }

    public override void Dispose()
    {
        base.Dispose();
        if (updateId >= 0) UpdateManager.RemoveHandleById(updateId);
        updateId = -1;
        skillObject?.SetActive(false);
        skillObject = null;
    }

    public override void Release()
    {
        base.Release();
        if (skillEId >= 0) GameFrameEntry.GetModule<EffectModule>().Close(skillEId);
        skillEId = -1;
    }
}
