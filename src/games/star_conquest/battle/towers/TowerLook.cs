namespace Proj_rivo;

/// <summary>The appearance of a tower: its model by soldier class, size or hero, its colour, effects and jumps.</summary>
sealed class TowerLook
{
    /// <summary>Strengths for <see cref="Push"/> when a friend arrives, when the tower is hit, and when it grows or is captured.</summary>
    public const float Nudge = 1.6f, Blow = -2.4f, Leap = 5;

    const int GrowsEffect = 105, ShinesEffect = 106, DizzyEffect = 111;
    const int Sizes = 3, FirstHattedIsland = 6, LastHattedIsland = 7, HatsPerSize = 3;
    const float HeroSize = 0.5f, IceGrowTime = 0.35f;

    readonly TowerBase parts;
    readonly SoldierClass soldierClass;
    readonly MeshRenderer[] shapes;
    SceneObject[] heroGradeObjs = [];
    int dizzyEffectUid;

    public TowerLook(TowerBase parts, SoldierClass soldierClass, int grade)
    {
        (this.parts, this.soldierClass, Grade) = (parts, soldierClass, grade);
        shapes = [.. parts.towerObjs.Select(static size => size.Get<MeshRenderer>()).OfType<MeshRenderer>()];
        parts.go_groud?.SetActive(GameModule.LocalData.SceneSkinID == 1);
        ShowPlainTower();
    }

    /// <summary>The tower's size: 0, 1 or 2.</summary>
    public int Grade { get; private set; }

    // Shape and size

    public void ShowPlainTower()
    {
        ReplaceHeroTower(null);
        ApplyClassMeshes();
        ShowCurrentGrade();
    }

    /// <summary>Applies the meshes of the tower's soldier class.</summary>
    void ApplyClassMeshes()
    {
        LevelControl.I.InitBaseTowerMesh();
        var models = LevelControl.I.GetTowerShapes(soldierClass);
        for (var i = 0; i < shapes.Length && i < models.Length; i++) shapes[i].Mesh = models[i].Mesh;
        foreach (var flag in parts.flags) flag.SetActive(soldierClass.HasFlags);
    }

    public void ShowHeroTower(SceneObject tower, Colour colour)
    {
        ReplaceHeroTower(tower);
        if (parts.tran_hero == null) return;
        tower.SetActive(true);
        (tower.LocalPosition, tower.LocalRotation, tower.LocalScale) = (Vector3.Zero, Quaternion.Identity, new(HeroSize));
        heroGradeObjs = [.. tower.Children.Take(Sizes)];
        SetColour(colour);
        ShowCurrentGrade();
    }

    /// <summary>Shows the tower of a hero instead of the plain one, or the plain one again for null.</summary>
    void ReplaceHeroTower(SceneObject? tower)
    {
        if (parts.tran_hero is not { } place) return;
        foreach (var old in place.Children) GameControl.I.RecycleHero(old);
        parts.tran_main?.SetActive(tower == null);
        parts.shade?.Object.SetActive(tower == null);
        place.SetActive(tower != null);
        parts.heroMarks?.SetActive(tower != null);
        tower?.SetParent(place);
        heroGradeObjs = [];
    }

    public void ShowCurrentGrade()
    {
        if (heroGradeObjs.Length != Sizes) parts.RefreshTowerGrade(Grade);
        for (var i = 0; i < heroGradeObjs.Length; i++) heroGradeObjs[i].SetActive(i == Grade);
    }

    /// <summary>Changes the tower's size, with an effect if it grows.</summary>
    public void ChangeGrade(int grade, Vector3 middle)
    {
        if (grade > Grade)
        {
            var top = Constant.SortingLayers.GetSortingLayersID(Constant.SortingLayers.Top);
            GameModule.Effect.Show(GrowsEffect, middle, null, top, 1);
            GameModule.Effect.Show(ShinesEffect, middle, layer: top);
            GameModule.PlaySound(AudioDefine.UpGrade);
            Push(Leap);
        }
        Grade = grade;
        ShowCurrentGrade();
    }

    public void SetColour(Colour colour)
    {
        foreach (var part in parts.Object.GetAllInBranch<MeshRenderer>(inactiveToo: true)) part.Colour = colour;
    }

    /// <summary>Shows the decoration that belongs to the skin of the islands.</summary>
    public void ShowDecoration(int sceneSkin)
    {
        var hat = sceneSkin is FirstHattedIsland or LastHattedIsland ? soldierClass.Hat : -1;
        foreach (var size in parts.towerObjs)
            for (var i = 0; i < HatsPerSize && i < size.Children.Count; i++) size.Children[i].SetActive(i == hat);
    }

    // Visibility

    public bool IsVisible => parts.Object.IsOwnActive;

    public void Hide()
    {
        Tween.KillAllOf(parts.Object);
        parts.Object.SetActive(false);
    }

    /// <summary>Lets a hidden tower grow out of the ground, because a sudden change looks like a fault.</summary>
    /// <param name="onGrown">Called when the tower has grown to its full size.</param>
    public void Appear(Action onGrown)
    {
        const float hidden = 0.01f, growTime = 0.4f;
        parts.Object.SetActive(true);
        parts.Object.TweenScale(1, growTime).SetAndApplyStart(new(hidden)).SetEase(Ease.BackOut).AddCompletionCallback(onGrown);
    }

    /// <summary>Removes all traces of the battle from the model, because the next level uses it again.</summary>
    public void Reset()
    {
        ShowPlainTower();
        // End the animation of Appear.
        Tween.KillAllOf(parts.Object);
        parts.Object.LocalScale = Vector3.One;
        parts.burst?.SetActive(false);
    }

    // Reactions to events

    public void Push(float strength) => parts.body?.Push(strength);

    public void SetHeld(bool held)
    {
        if (parts.body is { } body) body.IsHeld = held;
    }

    /// <summary>Lets the tower jump, with a burst in the colour of its owner.</summary>
    public void Celebrate(Colour colour)
    {
        Push(Leap);
        parts.ShowBurst(colour);
    }

    public void ShowIce()
    {
        if (parts.tran_ice is not { } ice) return;
        ice.SetLocalPositionX(soldierClass.IceOffsetX);
        ice.TweenScale(new Vector3(1, soldierClass.IceHeights[Grade], 1), IceGrowTime).SetAndApplyStart(new(0.7f, 0, 0.7f)).SetEase(Ease.BackOut);
        parts.ani_ice1?.SetActive(true);
        Push(Blow);
    }

    public void HideIce()
    {
        parts.ani_ice1?.SetActive(false);
        Push(Nudge);
    }

    public void ShowDizzy(bool show, Vector3 place)
    {
        if (dizzyEffectUid != 0) GameModule.Effect.Close(dizzyEffectUid);
        dizzyEffectUid = show ? GameModule.Effect.Show(DizzyEffect, place) : 0;
    }
}
