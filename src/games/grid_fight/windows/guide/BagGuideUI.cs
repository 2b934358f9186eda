/*
 * Shows tutorial pages side by side in a strip that slides horizontally, with a dot for each page.
 * The timer routine, a swipe and a click on a dot all lead to ShowPage, which moves the strip,
 * updates the dots and keeps currentPage. A press on the pages or on a dot stops the timer for
 * good, even if no page turns. Dispose sends the message that opens the bag, so the close button
 * and the back key both lead there.
 */
using System.Collections;
using Proj_serka.Fight;

namespace Proj_serka.Guide;

/// <summary>Explains the bag on several pages, then opens the bag.</summary>
public sealed class BagGuideUI : BaseUI, ISysBackKeyHandle
{
    const float SwipeWay = 50, SwipeTime = 0.3f;
    /// <summary>Seconds for which each page is shown, long enough for its animation to run twice.</summary>
    const float PageTime = 4.6f;
    const string PageClip = "show";

    RectTransform pageStrip = null!;
    SceneObject objGuideList = null!;
    /// <summary>
    /// Width of the first page, used as the step for all: page 2 puts the strip at X = -2 *
    /// pageWidth, so the pages must be equally wide.
    /// </summary>
    float pageWidth;
    int currentPage;
    Vector2 pressPos;
    Routine? turning;

    public BagGuideUI() => (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.ScaleIn);

    protected override void InitializeComponent()
    {
        objGuideList = Get("objGuideList");
        pageStrip = Get("objGuideImgs").Children[0].RectTransform!;
    }

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<BagGuideUI>(true);
        pageWidth = pageStrip.Object.Children[0].RectTransform!.Width;
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        Get<Button>("btnClose").AddClick(CloseSelf);
        var pages = Get("objGuideImgs");
        pages.AddDown(() =>
        {
            pressPos = Input.PointerPosition;
            turning?.Stop();
        });
        pages.AddDragEnd(OnPagesDragEnd);
        foreach (var (page, dot) in objGuideList.Children.Index())
            dot.SetClick(() =>
            {
                turning?.Stop();
                ShowPage(page);
            });
        turning = StartWindowRoutine(TurnPagesAutomatically());
    }

    /// <summary>Turns the pages automatically, until the player turns one himself.</summary>
    IEnumerator TurnPagesAutomatically()
    {
        while (true)
        {
            yield return Wait.Seconds(PageTime);
            ShowPage((currentPage + 1) % objGuideList.Children.Count);
        }
    }

    /// <summary>
    /// Compares the pointer with the press position: from X 300 to 240 gives -60, so the next page
    /// follows. Unlike the timer, a swipe doesn't wrap at the ends.
    /// </summary>
    void OnPagesDragEnd()
    {
        var way = Input.PointerPosition.X - pressPos.X;
        if (way > SwipeWay && currentPage > 0) ShowPage(currentPage - 1);
        else if (way < -SwipeWay && currentPage + 1 < objGuideList.Children.Count) ShowPage(currentPage + 1);
    }

    void ShowPage(int page)
    {
        if (page == currentPage) return;
        currentPage = page;
        pageStrip.Object.Children[page].Get<Animator>()?.Play(PageClip);
        // End a slide that is still running, or two tweens would move the strip at once.
        Tween.KillAllOf(pageStrip);
        pageStrip.TweenPosition(pageStrip.AnchoredPosition with { X = -page * pageWidth }, SwipeTime);
        for (var i = 0; i < objGuideList.Children.Count; i++)
        {
            var marks = objGuideList.Children[i].Children;
            marks[0].SetActive(i == page);
            marks[1].SetActive(i != page);
        }
    }

    public void OnSysBackkeyClick() => CloseSelf();

    public override void Dispose()
    {
        base.Dispose();
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        MsgDispatcher.SendMessage(GlobalEventType.UI_Bag_Open);
        FightControl.I.CharacterControlByUI<BagGuideUI>(false);
    }
}
