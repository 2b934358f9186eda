namespace Proj_serka.Fight;

/// <summary>What is seen of a fighter: his model and its movements, the flash of a hit, his bar of health.</summary>
sealed class FighterLook
{
    const string Hit = "hit", OtherAttack = "attack2", Impact = "Impact";
    const float AppearTime = 0.3f, TurnToViewerTime = 0.35f;
    const float DropHeight = 4, DropTime = 0.3f, SettleTime = 0.4f;
    const float BeckonHeight = 0.6f, BeckonTime = 0.7f;
    /// <summary>A blow is felt when both stand still for a moment.</summary>
    const float HoldTime = 0.08f;

    static readonly Vector3 landed = new(1.3f, 0.65f, 1.3f);
    const float Lifted = 0.25f;
    const float BarSize = 0.13f;

    /// <summary>Colour of a fighter who is hit. White would hide him on snow.</summary>
    static readonly Colour flashColour = Colour.Rgb(0xFF4636);
    static readonly Material flash = MakeFlash();

    /// <summary>All that is seen of him. It may stand a step beside the place where he fights.</summary>
    readonly SceneObject figure;
    readonly Animator? characterAnima;
    readonly Collider? characterCollider;
    readonly List<MeshRenderer> meshes;
    /// <summary>What his blows leave where they land.</summary>
    readonly SceneObject? impact;
    string pose = FightConst.Anima_Idle;
    float flashTime, holdTime;
    Tween? drop;
    /// <summary>His own blow has landed: he may show that he was hit.</summary>
    bool hasStruck, isHit;
    bool isOtherAttack;
    bool hasFallen, isFighting;

    readonly SceneObject HPObject;
    readonly Material? HPMat;
    readonly RankBadge rank;
    readonly ThrownWeapon weapon;

    public FighterLook(CharacterConfig row, CampType camp)
    {
        var model = Object = LevelControl.I.Models.Create(row.model)!;
        model.SetLayer(FightConst.GetLayerByCamp(camp));
        model.Position = GameDefine.OutsideCamreaPos;
        SkillPoint = model.Find(FightConst.SkillPoint) ?? model;
        ShowPoint = model.Find(FightConst.ShowPoint) ?? model;
        impact = model.Find(Impact);
        figure = TakeOut(model);
        weapon = new(figure);
        meshes = model.GetAllInDescendants<MeshRenderer>(inactiveToo: true);
        characterAnima = model.GetInDescendants<Animator>(inactiveToo: true);
        characterAnima?.Finished += OnClipFinished;
        characterCollider = model.Get<Collider>();
        TeamMarkings.Apply(model, camp);
        rank = new(row);
        HPObject = LevelControl.I.Models.Create(FightConst.HP_Pat)!;
        HPMat = FightConst.SetCharacterHP(camp, HPObject);
        SetFighting(false);
    }

    /// <summary>Whatever doesn't belong to the rules comes below an object of its own.</summary>
    SceneObject TakeOut(SceneObject model)
    {
        var parts = model.Children.Where(part => part != SkillPoint && part != impact).ToArray();
        var taken = new SceneObject("Figure", model);
        foreach (var part in parts) part.SetParent(taken);
        return taken;
    }

    public SceneObject Object { get; }
    /// <summary>From where he fights to where he is seen.</summary>
    public Vector3 VisualOffset
    {
        get;
        set
        {
            field = value;
            figure.Position = Object.Position + value;
        }
    }
    /// <summary>The figure belongs to the scene from now on.</summary>
    public bool StaysBehind { get; set; }
    public SceneObject SkillPoint { get; }
    public SceneObject ShowPoint { get; }
    public Vector3 BodyPoint => Object.Position + Vector3.UnitY * SkillPoint.LocalPosition.Y;

    /// <summary>Others may bump into him, and his health is shown.</summary>
    public void SetFighting(bool fighting)
    {
        // Who is still on his way to his cell would be measured there.
        if (fighting) Tween.KillAll(Object, complete: true);
        characterCollider?.Enabled = fighting;
        HPObject.SetActive(fighting);
        isFighting |= fighting;
        PlaceSigns();
    }

    /// <summary>His stars while he is arranged, his health while he fights.</summary>
    void PlaceSigns()
    {
        // Whoever is carried has a label of his own, and whoever is still to come has no cell yet.
        rank.Show(!isFighting && Object.IsActive && Object.LocalScale.X > 0.5f && Object.LocalPosition.Y < Lifted, Object.Position);
        if (!HPObject.IsActive) return;
        // The bar faces the camera, and is as large on every screen, whatever part of the field it shows.
        var camera = LevelControl.I.LevelCamera;
        var size = MathF.Sqrt(camera.FieldOfView) * BarSize;
        (HPObject.Position, HPObject.Rotation, HPObject.LocalScale) = (ShowPoint.Position, camera.Object.Rotation, new(size));
    }

    public void Update()
    {
        PlaceSigns();
        weapon.Update();
        if (holdTime > 0 && (holdTime -= Clock.Delta) <= 0) characterAnima?.Speed = 1;
        if (isHit && holdTime <= 0) Flinch();
        if (flashTime > 0 && (flashTime -= Clock.Delta) <= 0) Paint(null);
    }

    public void TurnTo(Vector3 place, bool smooth)
    {
        var way = (place - Object.Position) with { Y = 0 };
        if (way.LengthSquared() < 1e-6f) return;
        var wanted = Angles.GetLookRotation(way, Vector3.UnitY);
        // As good as there after the time that a turn takes, however long the frames are.
        var share = smooth ? 1 - MathF.Exp(-3 * Clock.Delta / FightConst.Character_Rotate_Time) : 1;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, wanted, share);
    }

    // Movements.

    public void Appear() => Object.TweenScale(1, AppearTime).From(Vector3.Zero).SetEase(Ease.BackOut);

    /// <summary>Comes from the sky and bounces.</summary>
    public void DropIn()
    {
        Tween.KillAll(Object);
        Object.LocalScale = Vector3.One;
        drop = Object.TweenLocalPosition(Object.LocalPosition, DropTime)
            .From(Object.LocalPosition + Vector3.UnitY * DropHeight).SetEase(Ease.QuadIn).OnComplete(Land);
    }

    /// <summary>Whatever is done with him now finds him on the ground.</summary>
    public void FinishDrop() => drop?.Kill(complete: true);

    /// <summary>The ground has him again.</summary>
    public void Land()
    {
        Object.TweenScale(1, SettleTime).From(landed).SetEase(Ease.BackOut);
        EffectDefine.PlayEffect(EffectDefine.Scene_Purchase, Object.Position, null);
        AudioDefine.PlayAudio(AudioDefine.c_place);
    }

    /// <summary>Lifts himself as if he were taken.</summary>
    public void Beckon() => Tweens.TweenValue(figure, static _ => 0,
        static (lifted, share) => lifted.LocalPosition = Vector3.UnitY * BeckonHeight * MathF.Sin(MathF.PI * share), 1, BeckonTime);

    public void Cheer()
    {
        Play(FightConst.Anima_Win);
        Object.TweenAngles(new(0, 180, 0), TurnToViewerTime);
    }

    public void Play(string name)
    {
        if (name is FightConst.Anima_Idle or FightConst.Anima_Move) pose = name;
        if (characterAnima == null) return;
        if (name == FightConst.Anima_Attack)
        {
            hasStruck = false;
            // Nobody strikes twice in the same way.
            if (isOtherAttack = !isOtherAttack && characterAnima.HasClip(OtherAttack)) name = OtherAttack;
        }
        if (characterAnima.Parameters.Contains(name)) characterAnima.SetTrigger(name);
        else characterAnima.Play(name);
    }

    public void Fall()
    {
        (hasFallen, holdTime, flashTime) = (true, 0, 0);
        characterAnima?.Speed = 1;
        TeamMarkings.Remove(figure);
        Play(FightConst.Anima_Dead);
    }

    public void StopRunning()
    {
        if (pose == FightConst.Anima_Move) Play(FightConst.Anima_Idle);
    }

    void OnClipFinished(string finished)
    {
        if (finished is FightConst.Anima_Attack or OtherAttack or Hit) characterAnima!.Play(pose);
    }

    // Hits.

    static Material MakeFlash()
    {
        var material = new Material("solid");
        material.SetFloat(FightConst.Shader_FlashLight, 1);
        material.SetColour("_FlashColor", flashColour);
        return material;
    }

    void Paint(Material? material)
    {
        foreach (var mesh in meshes) mesh.Material = material;
    }

    public void Hurt(float left)
    {
        if (hasFallen) return;
        HPMat?.SetFloat(FightConst.HP_MatProgress, left);
        Paint(flash);
        flashTime = FightConst.Shader_FlashLight_Wait;
        isHit = true;
    }

    public void Throw(CharacterBase target, float seconds) => weapon.Fly(target, seconds);

    public void Hold()
    {
        holdTime = HoldTime;
        characterAnima?.Speed = 0;
    }

    /// <summary>Only who waits or has struck has the time for it.</summary>
    public void Flinch()
    {
        isHit = false;
        if (hasFallen || characterAnima is not { } anima) return;
        if (anima.IsPlaying(FightConst.Anima_Idle) || anima.IsPlaying(Hit)
            || hasStruck && (anima.IsPlaying(FightConst.Anima_Attack) || anima.IsPlaying(OtherAttack))) anima.Play(Hit);
    }

    public void ShowImpact(Vector3 place)
    {
        hasStruck = true;
        if (impact is not { IsAlive: true }) return;
        impact.SetActive(false);
        impact.Position = place;
        impact.SetActive(true);
    }

    public void Dispose()
    {
        if (!StaysBehind) Object.Destroy();
        HPObject.Destroy();
        rank.Destroy();
    }
}
