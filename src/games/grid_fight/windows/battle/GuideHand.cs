using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>The guide's hand: it presses in one position, or slides along an arrow to show a drag on the field.</summary>
sealed class GuideHand(GameUI screen)
{
    readonly List<Vector2> arrowPoints = [];
    /// <summary>The fighter whom the player should drag.</summary>
    CharacterBase? target;
    Tween? slide;
    /// <summary>Updates the arrow while the hand slides along it.</summary>
    Routine? arrowUpdates;
    /// <summary>Seconds since the finger last started to slide along the arrow.</summary>
    float slideTime;

    SceneObject Layer => screen.Get("objGuide");
    RectTransform Arrow => screen.Get("imgArrow").RectTransform!;
    RectTransform Finger => screen.Get("imgGuideFinger").RectTransform!;

    public void Hide() => Layer.SetActive(false);

    /// <summary>Shows or hides the hand without its arrow. Returns the finger, which the caller moves.</summary>
    public RectTransform SetVisibleAndGetFinger(bool show)
    {
        Layer.SetActive(show);
        Arrow.Object.SetActive(false);
        SetPressingHandVisible(show);
        return Finger;
    }

    public void SetPressingHandVisible(bool show, Vector2 position = default)
    {
        slide?.Kill();
        if (show) Layer.SetActive(true);
        Finger.AnchoredPosition = position;
        Finger.Object.Parent!.SetActive(show);
        Finger.Get<Animator>()!.Enabled = show;
    }

    public void SetSlidingHandVisible(bool on)
    {
        Arrow.Object.SetActive(on);
        SetPressingHandVisible(on);
        arrowUpdates?.Stop();
        if (!on) return;
        Finger.Get<Animator>()!.Enabled = false;
        Finger.Object.LocalScale = Vector3.One;
        slideTime = GuideConst.GuideAnimaTime;
        arrowUpdates = Routine.Start(UpdateArrowEveryFrame(), screen.gameObject);
    }

    IEnumerator UpdateArrowEveryFrame()
    {
        while (true)
        {
            UpdateArrow();
            yield return null;
        }
    }

    /// <summary>
    /// Finds the start and end of the arrow that shows the next drag: from the melee fighter to his new cell, or from one of two equal melee fighters to the
    /// other.
    /// </summary>
    void UpdateArrowPoints()
    {
        arrowPoints.Clear();
        var step = GuideManager.Instance.CurrentGuideStep;
        if (step is not (GuideStep.Move_MoveCharacter or GuideStep.Compound_MoveCharacter)) return;
        foreach (var fighter in FightControl.I.GetCharactersByCamp(CampType.Player, true))
            if (fighter.CharacterConfig.type == (int)CharacterType.MovableAttacker)
            {
                arrowPoints.Add(GameDefine.WorldPosToUI(fighter.CharacterObject.Position));
                target = fighter;
            }
        if (step == GuideStep.Compound_MoveCharacter) arrowPoints.Reverse();
        else arrowPoints.Add(GameDefine.WorldPosToUI(LevelControl.I.GetGridPos(CampType.Player, GuideConst.GuideMoveEnd)));
    }

    void UpdateArrow()
    {
        slideTime += Clock.Delta;
        UpdateArrowPoints();
        if (arrowPoints is not [var from, var to]) return;
        var way = to - from;
        Arrow.SetSize(new(GuideConst.GuideArrowSize.X, way.Length()));
        Arrow.AnchoredPosition = (from + to) / 2;
        Arrow.Object.LocalAngles = new(0, 0, -MathF.Atan2(way.X, way.Y) * 180 / MathF.PI);
        if (slideTime < GuideConst.GuideAnimaTime) return;
        slideTime = 0;
        // Skip the hint while the player drags a fighter, because the drag highlights cells itself.
        if (!Input.IsPointerDown)
        {
            target?.PlayDragHint();
            if (GuideManager.Instance.CurrentGuideStep == GuideStep.Move_MoveCharacter) LevelControl.I.ShowGridHeightLight(GuideConst.GuideMoveEnd);
        }
        slide?.Kill();
        Finger.AnchoredPosition = from;
        slide = Finger.TweenPosition(to, GuideConst.GuideAnimaTime).SetEase(Ease.SineInOut);
    }
}
