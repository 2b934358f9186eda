using System.Collections;
using Proj_rivo.Battle;

namespace Proj_rivo.Home;

/// <summary>The window at the start of a level of the winning-streak activity. Three tools fly in, then the battle begins.</summary>
[KnownOutside("For an activity of several levels.")]
public sealed class SerialActivityTipUI : BaseUI
{
    const float OpeningTime = 1, GrowTime = 0.8f, FlightTime = 0.5f;

    public SerialActivityTipUI() => (UINode, OpenAnim, CloseAnim) = (EUINode.UIPopup, EUIAnim.FadeIn, EUIAnim.FadeOut);

    /// <summary>Waits until the window is open, lets the tools fly in and starts the battle. The activity has to start this routine.</summary>
    public IEnumerator ShowToolsAndStartBattle()
    {
        yield return AwaitIEnumerator();
        if (gameObject == null) yield break;
        SetSortingAboveBattle();
        yield return Wait.Seconds(OpeningTime);
        if (gameObject == null) yield break;

        var layout = Get("layout");
        layout.SetActive(true);
        layout.TweenLocalPosition(layout.LocalPosition, GrowTime).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut);
        yield return layout.TweenScale(layout.LocalScale, GrowTime).SetAndApplyStart(Vector3.Zero).SetEase(Ease.BackOut);
        if (gameObject == null) yield break;

        layout.Get<RowLayout>()!.Enabled = false;
        Get("tool1").TweenPosition(Vector3.Zero, FlightTime);
        Get("tool2").TweenPosition(Vector3.Zero, FlightTime);
        yield return Get("tool3").TweenPosition(Vector3.Zero, FlightTime);
        if (gameObject == null) yield break;

        LevelControl.I.haveCheck_serialAct = true;
        LevelControl.I.SetPlaySate(Constant.PlayStateEnum.BeforePlay, true);
        MsgDispatcher.SendMessage(GlobalEventType.ToolChange);
        CloseSelf();
    }

    void SetSortingAboveBattle()
    {
        var order = GameModule.UI.GetUI<Proj_peloPlayUI>()?.gameObject?.Get<Canvas>()?.SortingOrder ?? 0;
        var back = Get<Canvas>("BG_img");
        (back.SortingLayer, back.SortingOrder) = (Constant.SortingLayers.UIWindow, order + 1);
        foreach (var part in Get("rivo_lihe_open_eff").GetAllInBranch<Renderer>(inactiveToo: true)) part.SortingOrder = order + 2;
    }
}
