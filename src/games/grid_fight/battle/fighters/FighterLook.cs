namespace Proj_serka.Fight;

/// <summary>Everything visible of a fighter: his model and its animations, the flash when he is hit, and his health bar.</summary>
sealed class FighterLook
{
    const string Hit = "hit", OtherAttack = "attack2", Impact = "Impact";
    const float AppearTime = 0.3f, TurnToViewerTime = 0.35f;
    const float DropHeight = 4, DropTime = 0.3f, SettleTime = 0.4f;
    const float HintHeight = 0.6f, HintTime = 0.7f;
    /// <summary>Seconds for which attacker and target freeze after a blow, which makes the blow look powerful.</summary>
    const float FreezeTime = 0.08f;
    const float BarSize = 0.13f;
    /// <summary>Distance in world units between the centre of a fighter who is hit and the effect of the blow, towards the camera.</summary>
    const float ImpactDistance = 0.8f;

    static readonly Vector3 landed = new(1.3f, 0.65f, 1.3f);
    /// <summary>Colour of a fighter who is hit. White would hide him on snow, and red and blue mark the sides.</summary>
    static readonly Colour flashColour = Colour.FromRgb(0xFFC400);
    static readonly Material flash = CreateFlashMaterial();

    readonly Animator? characterAnima;
    readonly Collider? characterCollider;
    readonly List<MeshRenderer> meshes;
    /// <summary>Effect that appears where the fighter's blows land, or null if the model has none.</summary>
    readonly SceneObject? impact;
    readonly SceneObject HPObject;
    readonly Material? HPMat;
    readonly RankBadge rank;
    readonly ThrownWeapon weapon;

    /// <summary>The running fall or drag hint, which moves <see cref="Figure"/>.</summary>
    Tween? movement;
    Vector3 visualOffset;
    /// <summary>Idle or run animation, to which the model returns after an attack or a hit.</summary>
    string pose = FightConst.Anima_Idle;
    bool isOtherAttack;
    /// <summary>Whether the blow of the current attack has landed, so that the attack animation can be interrupted.</summary>
    bool hasStruck;
    bool isHitAnimationDue;
    /// <summary>Remaining seconds of the flash after a hit, and of the freeze after a blow.</summary>
    float flashTime, freezeTime;
    /// <summary>Whether the fight has begun. From then on, the star badge stays hidden.</summary>
    bool hasFought;
    bool hasFallen;

    public FighterLook(CharacterConfig row, CampType camp)
    {
        var model = Object = LevelControl.I.Models.Create(row.model)!;
        model.SetBranchLayer(FightConst.GetLayerByCamp(camp));
        model.Position = GameDefine.OutsideCamreaPos;
        SkillPoint = model.Find(FightConst.SkillPoint) ?? model;
        ShowPoint = model.Find(FightConst.ShowPoint) ?? model;
        impact = model.Find(Impact);
        Figure = MoveVisiblePartsToNewObject(model);
        weapon = new(Figure);
        meshes = model.GetAllInBranch<MeshRenderer>(inactiveToo: true);
        characterAnima = model.GetInDescendants<Animator>(inactiveToo: true);
        characterAnima?.Finished += OnClipFinished;
        characterCollider = model.Get<Collider>();
        TeamMarkings.ApplyTeamColour(model, camp);
        rank = new(row);
        HPObject = LevelControl.I.Models.Create(FightConst.HP_Pat)!;
        HPMat = FightConst.SetCharacterHP(camp, HPObject);
        SetColliderAndHealthBarActive(false);
    }

    /// <summary>
    /// Moves the visible parts of the model below an object of their own, so that they can be drawn at an offset. SkillPoint and the impact effect stay where
    /// they are.
    /// </summary>
    SceneObject MoveVisiblePartsToNewObject(SceneObject model)
    {
        var parts = model.Children.Where(part => part != SkillPoint && part != impact).ToArray();
        var figure = new SceneObject("Figure", model);
        foreach (var part in parts) part.SetParent(figure);
        return figure;
    }

    public SceneObject Object { get; }
    /// <summary>
    /// Parent of all visible parts of the model. Falls, merges and drags move and scale only this object: the fighter himself is always where he fights.
    /// </summary>
    public SceneObject Figure { get; }
    /// <summary>Offset from the fighter's position in the fight to the position where he is drawn. Setting it ends a fall or a drag hint.</summary>
    public Vector3 VisualOffset
    {
        get => visualOffset;
        set
        {
            movement?.Kill();
            MoveFigure(value);
        }
    }
    /// <summary>Whether the model stays in the scene after <see cref="Dispose"/>.</summary>
    public bool IsModelKept { get; set; }
    public SceneObject SkillPoint { get; }
    public SceneObject ShowPoint { get; }
    public Vector3 BodyPoint => Object.Position + Vector3.UnitY * SkillPoint.LocalPosition.Y;

    void MoveFigure(Vector3 offset)
    {
        visualOffset = offset;
        Figure.Position = Object.Position + offset;
    }

    /// <summary>Switches the collider and the health bar on for the fight, or off after it.</summary>
    public void SetColliderAndHealthBarActive(bool fighting)
    {
        // The fighter may still be falling into his cell.
        if (fighting) VisualOffset = default;
        characterCollider?.Enabled = fighting;
        HPObject.SetActive(fighting);
        hasFought |= fighting;
        PlaceBadgeAndHealthBar();
    }

    /// <summary>Updates the star badge, which is visible before the fight, and the health bar, which is visible during it.</summary>
    void PlaceBadgeAndHealthBar()
    {
        // Hide the badge of a dragged fighter, who has a separate label, and of a fighter who is still appearing or falling into his cell.
        rank.Show(!hasFought && Object.IsActive && Figure.LocalScale.X > 0.5f && VisualOffset == default, Object.Position);
        if (!HPObject.IsActive) return;
        // Turn the bar towards the camera, and adapt its size to the field of view so that it stays readable.
        var camera = LevelControl.I.LevelCamera;
        var size = MathF.Sqrt(camera.FieldOfView) * BarSize;
        (HPObject.Position, HPObject.Rotation, HPObject.LocalScale) = (ShowPoint.Position, camera.Object.Rotation, new(size));
    }

    public void Update()
    {
        PlaceBadgeAndHealthBar();
        weapon.Update();
        if (freezeTime > 0 && (freezeTime -= Clock.Delta) <= 0) characterAnima?.Speed = 1;
        if (isHitAnimationDue && freezeTime <= 0) PlayHitAnimationIfFree();
        if (flashTime > 0 && (flashTime -= Clock.Delta) <= 0) SetMaterial(null);
    }

    public void TurnTowards(Vector3 place, bool smooth)
    {
        var way = (place - Object.Position) with { Y = 0 };
        if (way.LengthSquared() < 1e-6f) return;
        var wanted = Angles.GetLookRotation(way, Vector3.UnitY);
        // Exponential approach, so that the speed doesn't depend on the frame rate. 95% of the turn is done after Character_Rotate_Time.
        var share = smooth ? 1 - MathF.Exp(-3 * Clock.Delta / FightConst.Character_Rotate_Time) : 1;
        Object.Rotation = Quaternion.Slerp(Object.Rotation, wanted, share);
    }

    // Animations

    public void PlayAppearance() => Figure.TweenScale(1, AppearTime).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut);

    /// <summary>Lets the fighter fall from above into his cell, where he bounces.</summary>
    public void FallIntoCell()
    {
        Tween.KillAllOf(Figure);
        Figure.LocalScale = Vector3.One;
        Fall(DropHeight, DropTime).AddCompletionCallback(PlayLanding);
    }

    /// <summary>Lets the fighter fall from a height in world units to the ground.</summary>
    public Tween<float> Fall(float height, float seconds)
    {
        VisualOffset = Vector3.UnitY * height;
        var fall = Tweens.TweenValue(Figure, static _ => 0, (_, share) => MoveFigure(Vector3.UnitY * height * (1 - share)), 1, seconds).SetEase(Ease.QuadIn);
        movement = fall;
        return fall;
    }

    /// <summary>Plays the bounce, the effect and the sound of a landing.</summary>
    public void PlayLanding()
    {
        Bounce(landed);
        EffectDefine.PlayEffect(EffectDefine.Scene_Purchase, Object.Position, null);
        AudioDefine.PlayAudio(AudioDefine.c_place);
    }

    /// <summary>Lets the model spring from this scale back to its normal size.</summary>
    public void Bounce(Vector3 fromScale) => Figure.TweenScale(1, SettleTime).SetAndApplyStart(fromScale).SetEase(Ease.BackOut);

    /// <summary>Raises and lowers the model once, as a hint that the player should drag this fighter.</summary>
    public void PlayDragHint()
    {
        // Let a fighter who is still falling into his cell land first.
        if (VisualOffset != default) return;
        movement?.Kill();
        // Don't change VisualOffset, or the badge would disappear with each hop.
        movement = Tweens.TweenValue(Figure, static _ => 0,
            (figure, share) => figure.Position = Object.Position + Vector3.UnitY * HintHeight * MathF.Sin(MathF.PI * share), 1, HintTime);
    }

    public void PlayVictory()
    {
        PlayAnimation(FightConst.Anima_Win);
        Figure.TweenAngles(new(0, 180, 0), TurnToViewerTime);
    }

    public void PlayAnimation(string name)
    {
        if (name is FightConst.Anima_Idle or FightConst.Anima_Move) pose = name;
        if (characterAnima == null) return;
        if (name == FightConst.Anima_Attack)
        {
            hasStruck = false;
            // Alternate between the two attack animations if the model has both.
            isOtherAttack = !isOtherAttack && characterAnima.HasClip(OtherAttack);
            if (isOtherAttack) name = OtherAttack;
        }
        if (characterAnima.Parameters.Contains(name)) characterAnima.PlayByTrigger(name);
        else characterAnima.Play(name);
    }

    public void PlayDeathAnimation()
    {
        (hasFallen, freezeTime, flashTime) = (true, 0, 0);
        characterAnima?.Speed = 1;
        TeamMarkings.Remove(Figure);
        PlayAnimation(FightConst.Anima_Dead);
    }

    public void StopRunAnimation()
    {
        if (pose == FightConst.Anima_Move) PlayAnimation(FightConst.Anima_Idle);
    }

    void OnClipFinished(string finished)
    {
        if (finished is FightConst.Anima_Attack or OtherAttack or Hit) characterAnima!.Play(pose);
    }

    // Reactions to hits

    static Material CreateFlashMaterial()
    {
        var material = new Material("solid");
        material.SetFloat(FightConst.Shader_FlashLight, 1);
        material.SetColourParameter("_FlashColor", flashColour);
        return material;
    }

    void SetMaterial(Material? material)
    {
        foreach (var mesh in meshes) mesh.Material = material;
    }

    public void ShowHealthAndFlash(float left)
    {
        if (hasFallen) return;
        HPMat?.SetFloat(FightConst.HP_MatProgress, left);
        SetMaterial(flash);
        flashTime = FightConst.Shader_FlashLight_Wait;
        isHitAnimationDue = true;
    }

    public void ThrowWeapon(CharacterBase target, float seconds) => weapon.StartFlight(target, seconds);

    public void FreezeAnimationBriefly()
    {
        freezeTime = FreezeTime;
        characterAnima?.Speed = 0;
    }

    /// <summary>Plays the hit animation, but only if the fighter is idle or the blow of his current attack has already landed.</summary>
    public void PlayHitAnimationIfFree()
    {
        isHitAnimationDue = false;
        if (hasFallen || characterAnima is not { } anima) return;
        if (anima.IsPlaying(FightConst.Anima_Idle) || anima.IsPlaying(Hit)
            || hasStruck && (anima.IsPlaying(FightConst.Anima_Attack) || anima.IsPlaying(OtherAttack))) anima.Play(Hit);
    }

    public void ShowImpactOnTarget(Vector3 place)
    {
        hasStruck = true;
        if (impact is not { IsAlive: true }) return;
        impact.SetActive(false);
        // Show the effect in front of the target, whose body would hide it.
        impact.Position = place + Vector3.Normalize(LevelControl.I.LevelCamera.Object.Position - place) * ImpactDistance;
        impact.SetActive(true);
    }

    public void Dispose()
    {
        if (!IsModelKept) Object.Destroy();
        HPObject.Destroy();
        rank.Destroy();
    }
}
