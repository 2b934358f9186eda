using System.Collections;

namespace Proj_serka.Fight;

/// <summary>
/// Animation of a merge: two equal fighters leap together, and the fighter with the next star lands in their place. The merge itself is already saved when the
/// animation starts, and the two leaping fighters are only copies.
/// </summary>
public sealed class MergeAnimation
{
    const float CrouchTime = 0.08f, LeapTime = 0.34f, GrowTime = 0.22f, HoverTime = 0.16f,
        FallTime = 0.18f, SettleTime = 0.4f, CheerTime = 0.9f, TurnTime = 0.25f;
    /// <summary>Seconds in which the player can't use the merged fighter, so that a second press by mistake doesn't skip the animation.</summary>
    const float LockTime = 0.3f;
    const float LeapHeight = 1.7f, Gap = 0.22f, ShockReach = 2.6f;

    static readonly Vector3 crouched = new(1.2f, 0.75f, 1.2f), landed = new(1.35f, 0.6f, 1.35f), shocked = new(1.14f, 0.78f, 1.14f);

    readonly List<SceneObject> pair = [];
    readonly List<Action> deferredActions = [];
    Routine? steps;
    CharacterBase? merged;
    GridCell cell;
    double lockedUntil;
    bool isLanded = true;

    static SceneObject Area => LevelControl.I.PlayerArea;

    /// <summary>Runs an action when the merged fighter has landed, or immediately if no merge is running.</summary>
    public void RunAfterLanding(Action action)
    {
        if (isLanded) action();
        else deferredActions.Add(action);
    }

    /// <summary>Returns whether a merge has only just begun in this cell, so that the player can't use it yet.</summary>
    public bool IsCellLocked(GridCell place) => !isLanded && place == cell && Clock.Time < lockedUntil;

    /// <summary>Returns the height above the ground at which the merged fighter hovers, or 0 if he isn't in this cell.</summary>
    public float GetHoverHeight(GridCell place) => place == cell ? merged?.VisualOffset.Y ?? 0 : 0;

    /// <summary>Ends the animation if its fighter is in this cell, because the player touches or replaces him.</summary>
    public void FinishIfInCell(GridCell place)
    {
        if (place == cell) Finish();
    }

    /// <summary>
    /// Starts the animation for two fighters of the same table row. One leaps from the world position `from`, the other from the cell `to`.
    /// </summary>
    public void StartAnimation(CharacterConfig row, Vector3 from, GridCell to)
    {
        // Stop an earlier merge instead of finishing it: the actions that are waiting for its landing now wait for this one.
        StopAnimation();
        // Load the effects in advance, so that they appear at the right moment.
        EffectDefine.PreLoadEffect(EffectDefine.Scene_Compound);
        EffectDefine.PreLoadEffect(EffectDefine.Scene_MergeLight);
        EffectDefine.PreLoadEffect(EffectDefine.Scene_Shine);
        (cell, lockedUntil, isLanded) = (to, Clock.Time + LockTime, false);
        var (start, ground) = (Area.ToLocal(from), LevelControl.I.GetGridPos(CampType.Player, to, true));
        var side = start.X < ground.X ? -Gap : Gap;
        steps = Routine.Start(Play(CreateFighterCopy(row, start), CreateFighterCopy(row, ground), ground, side), Area);
    }

    SceneObject CreateFighterCopy(CharacterConfig row, Vector3 place)
    {
        var copy = LevelControl.I.Models.CreateFighter(row);
        copy.LocalPosition = place;
        copy.SetActive(true);
        pair.Add(copy);
        return copy;
    }

    IEnumerator Play(SceneObject guest, SceneObject host, Vector3 ground, float side)
    {
        var top = ground + Vector3.UnitY * LeapHeight;
        foreach (var leaper in pair) leaper.TweenScale(crouched, CrouchTime);
        yield return HideMergedFighter();
        yield return Wait.Seconds(CrouchTime);
        StartLeap(guest, top + Vector3.UnitX * side, 360);
        StartLeap(host, top - Vector3.UnitX * side, -360);
        yield return Wait.Seconds(LeapTime);

        DestroyCopies();
        AudioDefine.PlayAudio(AudioDefine.c_compound);
        EffectDefine.PlayEffect(EffectDefine.Scene_Compound, Area.ToWorld(top), null);
        EffectDefine.PlayEffect(EffectDefine.Scene_MergeLight, Area.ToWorld(top), null);
        if (merged != null)
        {
            merged.VisualOffset = Vector3.UnitY * LeapHeight;
            // Turn the new fighter towards the player. All other fighters of the player face the enemy.
            merged.Figure.LocalAngles = new(0, 180, 0);
            merged.Figure.TweenScale(1.3f, GrowTime).SetAndApplyStart(new Vector3(0.4f)).SetEase(Ease.BackOut);
            merged.PlayAnima(FightConst.Anima_Win);
            yield return Wait.Seconds(GrowTime + HoverTime);
            merged.Fall(LeapHeight, FallTime);
            yield return Wait.Seconds(FallTime);
            merged.Bounce(landed);
            EffectDefine.PlayEffect(EffectDefine.Scene_Shine, Area.ToWorld(ground), null);
            SqueezeNearbyFighters(merged);
            GameDefine.Vibration();
            isLanded = true;
            yield return Wait.Seconds(SettleTime);
            RunDeferredActions();
            yield return Wait.Seconds(CheerTime);
            merged.Figure.TweenLocalAngles(default, TurnTime);
            yield return Wait.Seconds(TurnTime);
        }
        Finish();
    }

    /// <summary>Squeezes the fighters nearby for a moment, as if the landing had shaken the ground.</summary>
    static void SqueezeNearbyFighters(CharacterBase landing)
    {
        foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Player, true))
            if (fighter != landing && FightConst.GetCharacterDis(fighter, landing) < ShockReach) fighter.Bounce(shocked);
    }

    /// <summary>Hides the merged fighter until the two copies have met.</summary>
    IEnumerator HideMergedFighter()
    {
        // The cell still contains the old fighter until the end of this frame.
        yield return null;
        merged = FightControl.I.GetCharacterByGrid(cell);
        if (merged == null) yield break;
        Tween.KillAllOf(merged.Figure);
        merged.Figure.LocalScale = Vector3.Zero;
    }

    static void StartLeap(SceneObject leaper, Vector3 to, float turn)
    {
        var from = leaper.LocalPosition;
        var control = ((from + to) / 2) with { Y = to.Y * 1.5f };
        leaper.TweenScale(1, LeapTime / 2);
        Tweens.TweenValue(leaper, static _ => 0, (model, share) =>
        {
            model.LocalPosition = FightConst.GetBeizerPoint(share, from, control, to);
            model.LocalAngles = new(0, turn * share, 0);
        }, 1, LeapTime).SetEase(Ease.SineInOut);
    }

    void DestroyCopies()
    {
        foreach (var leaper in pair) leaper.Destroy();
        pair.Clear();
    }

    /// <summary>Skips the rest of the animation and runs the waiting actions.</summary>
    public void Finish()
    {
        StopAnimation();
        RunDeferredActions();
    }

    void StopAnimation()
    {
        if (steps == null) return;
        steps.Stop();
        steps = null;
        DestroyCopies();
        if (merged is { IsDead: false })
        {
            Tween.KillAllOf(merged.Figure);
            (merged.Figure.LocalScale, merged.Figure.LocalAngles) = (Vector3.One, default);
            // Let the fighter fall if he still hovers. A drag that starts now ends this fall and moves him from the same height.
            merged.Fall(merged.VisualOffset.Y, FallTime);
            merged.PlayAnima(FightConst.Anima_Idle);
        }
        merged = null;
    }

    /// <summary>Runs the actions that were waiting for the landing.</summary>
    void RunDeferredActions()
    {
        isLanded = true;
        var due = deferredActions.ToArray();
        deferredActions.Clear();
        foreach (var action in due) action();
    }
}
