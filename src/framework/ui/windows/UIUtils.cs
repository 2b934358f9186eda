using System.Collections;

namespace GameFramework;

public static class UIUtils
{
    /// <summary>Returns a routine that fades or scales an object, and ends after <paramref name="seconds"/> of game time.</summary>
    public static IEnumerator ObjectAnim(SceneObject? target, EUIAnim animation, float seconds)
    {
        if (target == null || animation is not (EUIAnim.FadeIn or EUIAnim.FadeOut or EUIAnim.ScaleIn or EUIAnim.ScaleOut)) yield break;
        var appears = animation is EUIAnim.FadeIn or EUIAnim.ScaleIn;
        if (animation is EUIAnim.FadeIn or EUIAnim.FadeOut) Fade(target, appears, seconds);
        else if (appears)
        {
            // An object that is shrinking or has shrunk must grow to its full size, not to its current one.
            var isSmall = Tween.HasUnfinishedTweensFor(target) || target.LocalScale == Vector3.Zero;
            Tween.KillAllOf(target);
            target.TweenScale(isSmall ? Vector3.One : target.LocalScale, seconds).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut);
        }
        else target.TweenScale(0, seconds).SetEase(Ease.BackIn);
        yield return Wait.Seconds(seconds);
    }

    /// <summary>Fades the object as a whole if it has a <see cref="CanvasGroup"/>, else each of its visible graphics.</summary>
    static void Fade(SceneObject target, bool appears, float seconds)
    {
        if (target.Get<CanvasGroup>() is { } group)
        {
            CLog.UILog($"[{target}]使用自身的CanvasGroup播放渐变动画");
            group.TweenAlpha(appears ? 1 : 0, seconds).SetAndApplyStart(appears ? 0 : 1);
            return;
        }
        foreach (var graphic in target.GetAllInBranch<Graphic>())
            if (appears) graphic.TweenAlpha(graphic.Colour.A, seconds).SetAndApplyStart(0);
            else graphic.TweenAlpha(0, seconds);
    }

    /// <summary>
    /// Updates a list of items to match its data: refreshes existing items, hides surplus ones, and calls <paramref name="create"/>
    /// for data without an item.
    /// </summary>
    [KnownOutside] public static void RefreshList<TItem, TData>(List<TItem> items, List<TData> data, Action<TItem, TData>? refresh, Action<TData>? create)
        where TItem : UIObject
    {
        var count = items.Count;
        for (var i = 0; i < count; i++)
        {
            if (i < data.Count) refresh?.Invoke(items[i], data[i]);
            items[i].gameObject.SetActive(i < data.Count);
        }
        for (var i = count; i < data.Count; i++) create?.Invoke(data[i]);
    }
}
