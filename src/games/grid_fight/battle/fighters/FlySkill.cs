namespace Proj_serka.Fight;

/// <summary>A shot that follows its target. Its effect is hidden after a hit and reused for the next shot.</summary>
public sealed class FlySkill : SkillBase
{
    /// <summary>The handler of <see cref="UpdateManager"/>. Stored, so that the next shot doesn't allocate another one.</summary>
    readonly UpdateManager.UpdateHandle update;
    int updateId = -1, skillEId = -1;
    /// <summary>Effect of the flying shot, or null until the effect is loaded and the shot has started.</summary>
    SceneObject? skillObject;
    /// <summary>Position of the shot in the fight. The effect is drawn at an offset, because attacker and target are drawn at one, too.</summary>
    Vector3 place;
    /// <summary>Distance to the target when the shot started.</summary>
    float wholeWay;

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
        PlaySoundIfPlayerAttacks();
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
        if (GameModule.Effect.Get(skillEId)?.instance is not { IsAlive: true } effect) return;
        place = Belong!.PhysicPoint;
        wholeWay = MathF.Max(Vector3.Distance(place, Target!.BodyPoint), 0.01f);
        effect.SetActive(false);
        effect.Position = place + Belong.VisualOffset;
        effect.LookAt(Target.VisibleBodyPoint);
        effect.SetActive(true);
        skillObject = effect;
    }

    void UpdateFly(SceneObject shot)
    {
        if (!shot.IsAlive) return;
        var way = Target!.BodyPoint - place;
        if (way.Length() > 0.001f) place += way / way.Length() * moveSpeed * Clock.FixedStep;
        var left = Vector3.Distance(place, Target.BodyPoint);
        shot.LookAt(Target.VisibleBodyPoint);
        shot.Position = place + Vector3.Lerp(Target.VisualOffset, Belong!.VisualOffset, MathF.Min(left / wholeWay, 1));
        if (left >= SkillHitDis) return;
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
        if (skillEId >= 0) GameModule.Effect.Close(skillEId);
        skillEId = -1;
    }
}
