namespace Proj_rivo.Guide;

/// <summary>The hand that demonstrates what the player has to do, and the trail behind it. A new demonstration ends the last one.</summary>
sealed class GuideHand(SceneObject guideHand, SceneObject trail)
{
    /// <summary>Passed as the number of repetitions: repeats the demonstration until the hand is hidden.</summary>
    public const int Forever = -1;
    const float StrokeTime = 2, PressTime = 1;

    Tween? handTween;
    Vector3 handFrom, handTo;

    /// <summary>Returns the UI position of a tower's foot, as seen by the battle camera.</summary>
    public static Vector3 GetUiPosition(StarEntity star)
    {
        if (GameControl.I.GameCamera is not { } camera) return default;
        var seen = camera.WorldToScreen(star.StartPos);
        return GameModule.UI.UICamera.ScreenToWorld(seen with { Z = GameModule.UI.Canvas.Distance });
    }

    public void DemonstratePress(Vector3 place, int times)
    {
        Hide();
        guideHand.Position = place;
        guideHand.SetActive(true);
        handTween = guideHand.TweenScale(1.2f, PressTime).SetAndApplyStart(Vector3.One).SetLoops(times).AddCompletionCallback(Hide);
    }

    /// <summary>Lets the hand press at the first position, draw a trail to the second one and let go.</summary>
    public void DemonstrateStroke((Vector3 From, Vector3 To) ends, int times)
    {
        Hide();
        (handFrom, handTo) = ends;
        trail.Position = handFrom;
        var way = handTo - handFrom;
        trail.LocalAngles = new(0, 0, MathF.Atan2(way.Y, way.X) * Angles.ToDegrees);
        var share = 0f;
        SetStrokeProgress(0);
        guideHand.SetActive(true);
        trail.SetActive(true);
        handTween = Tweens.TweenValue(guideHand, () => share, value => SetStrokeProgress(share = value), 1, StrokeTime)
            .SetEase(Ease.Linear).SetLoops(times).AddCompletionCallback(Hide);
    }

    void SetStrokeProgress(float share)
    {
        const float press = 0.15f, arrival = 0.8f;
        var way = Math.Clamp((share - press) / (arrival - press), 0, 1);
        way = way * way * (3 - 2 * way);
        guideHand.Position = Vector3.Lerp(handFrom, handTo, way);
        guideHand.LocalScale = new(1 + 0.25f * MathF.Max(0, 1 - share / press) + 0.25f * MathF.Max(0, (share - arrival) / (1 - arrival)));
        var line = trail.RectTransform!;
        line.SizeDelta = line.SizeDelta with { X = line.Height + Vector3.Distance(trail.LocalPosition, guideHand.LocalPosition) };
    }

    /// <summary>Lets the hand carry a hero from the list to a tower, again and again.</summary>
    public void DemonstrateHeroPlacing(Vector3 from, Vector3 to)
    {
        Hide();
        guideHand.SetActive(true);
        handTween = TweenSequence.Create(guideHand)
            .Then(guideHand.TweenScale(1, 0.5f).SetAndApplyStart(new(2))).ThenWait(0.2f)
            .Then(guideHand.TweenPosition(to, 0.8f).SetAndApplyStart(from)).ThenWait(0.2f)
            .Then(guideHand.TweenScale(0, 0.4f)).ThenWait(0.2f).SetLoops(Forever);
    }

    public void Hide()
    {
        handTween?.Kill();
        handTween = null;
        guideHand.LocalScale = Vector3.One;
        guideHand.SetActive(false);
        trail.SetActive(false);
    }
}
