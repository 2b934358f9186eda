/*
 * Fills a card from the fighter's table row, and swaps the icon for a spinning model once that has
 * loaded. The close button starts a flight of the card to the collection button, and the window
 * closes when the flight ends. Closing stops the light effect and makes the second of the paired
 * CharacterControlByUI calls. Dispose then asks the presenter for the next new fighter, so several
 * fighters appear one after another.
 */
using GameCollection;
using Proj_serka.Battle;
using Proj_serka.Fight;

namespace Proj_serka.Shop;

/// <summary>Presents a new fighter, whose card then flies to the collection button. The window's argument is the fighter's ID.</summary>
public sealed class NewCharacterUI : BaseUI
{
    const float ModelFadeTime = 0.4f, ClosingTime = 0.5f, SpinTime = 1.1f, SwayTime = 1.6f;
    /// <summary>
    /// A figure whose show point is at Y 2.8 gets the scale 1.4 / 2.8 = 0.5. The sway goes 26
    /// degrees to either side of 180, so from 154 to 206.
    /// </summary>
    const float Height = 1.4f, Front = 180, Sway = 26;

    int lightId;

    public NewCharacterUI() => (UINode, OpenAnim) = (EUINode.UIWindow, EUIAnim.FadeIn);

    protected override void Awake()
    {
        FightControl.I.CharacterControlByUI<NewCharacterUI>(true);
        AudioDefine.PlayAudio(AudioDefine.ui_unlock);
        Get<Button>("btnClose").AddClick(FlyIntoCollectionAndClose);
        var row = ConfigMgr.Instance.dicCharacter[GetArg<int>()];
        // If no family matches the row's type, both labels keep the text that they already have.
        if (CharacterFamily.Find((CharacterType)row.type) is { } family)
            (Get<Label>("textTitle").Text, Get<Label>("textWay").Text) = (GameModule.Lang.Get(family.TitleKey), GameModule.Lang.Get(family.StyleKey));
        Get<Label>("textName").Text = row.name.Value;
        Get<Label>("textStar").Text = row.stars.ToString();
        Get<Label>("textAttack").Text = row.attack.ToString();
        Get<Label>("textHP").Text = row.HP.ToString();
        Get<Image>("imgUnlockIcon").SetSprite(row.unlockIcon, UIAtlas.Character);
        // Loading may end after the window is gone, or without a usable model. In the second case
        // the icon simply stays.
        ResLoadHelper.LoadPrefab(row.model, resources =>
        {
            if (!m_isDispose && resources?.mainObject is Template figure) ShowModel(figure);
        });
    }

    /// <summary>Shows the fighter's model in place of his icon. The model spins in, cheers, and then turns slowly from side to side.</summary>
    void ShowModel(Template template)
    {
        var figure = Get<Portrait>("figure").Show(template);
        Get("figure").SetActive(true);
        // The model is loaded after the window has begun to fade in, so it needs a fade of its own.
        Get<RawImage>("figure").TweenAlpha(1, ModelFadeTime).SetAndApplyStart(0);
        // Hide the icon only now that the model is there to replace it.
        Get("imgUnlockIcon").SetActive(false);
        // Scale the model, so that all fighters appear equally tall.
        if (figure.Find(FightConst.ShowPoint) is { } top) figure.LocalScale = new(Height / top.LocalPosition.Y);
        figure.GetInDescendants<Animator>()?.Play(FightConst.Anima_Win);
        // The spin runs from 180 - 720 = -540 to 180 degrees, two full turns that end facing
        // front. The first sway covers 26 degrees in 1.6 s. The loop covers 52 degrees, so it gets
        // twice the time to keep the same average speed.
        Turn(Front, SpinTime).SetAndApplyStart(Front - 720).SetEase(Ease.CubicOut).AddCompletionCallback(() =>
            Turn(Front + Sway, SwayTime).SetEase(Ease.SineInOut)
                .AddCompletionCallback(() => Turn(Front - Sway, 2 * SwayTime).SetEase(Ease.SineInOut).SetLoops(-1, Loop.BackAndForth)));

        Tween<float> Turn(float angle, float seconds) =>
            Tweens.TweenValue(figure, static model => model.LocalAngles.Y, static (model, value) => model.LocalAngles = new(0, value, 0), angle, seconds);
    }

    protected override void OpenLater() =>
        lightId = EffectDefine.PlayEffect(EffectDefine.UI_NewCharacter_Light, default, Get("objCenter"), order: EffectDefine.InPlace);

    void FlyIntoCollectionAndClose()
    {
        // The flight takes half a second, and a second click in that time would start it again and
        // close the window twice.
        Get<Button>("btnClose").RemoveAllListeners();
        // Without a current game screen there is no button to fly to, so close at once.
        if (GameUI.Current is not { } screen)
        {
            CloseSelf();
            return;
        }
        AudioDefine.PlayAudio(AudioDefine.c_pickUp);
        var card = Get("objCharacterInfo");
        Get("objCenter").TweenScale(0, ClosingTime / 2);
        Get<Image>("imgMask").TweenAlpha(0, ClosingTime);
        Get<CanvasGroup>("objInfo").TweenAlpha(0, ClosingTime).SetAndApplyStart(1);
        card.TweenScale(0.1f, ClosingTime);
        // The window must stay until the card has arrived, so the last tween closes it. The fades
        // and the scaling take no longer than this one.
        card.RectTransform!.TweenPosition(screen.BtnCharacterUIPos, ClosingTime).AddCompletionCallback(CloseSelf);
    }

    protected override void CloseBefore()
    {
        AudioDefine.PlayAudio(AudioDefine.ui_openClose);
        GameModule.Effect.Close(lightId);
        FightControl.I.CharacterControlByUI<NewCharacterUI>(false);
        base.CloseBefore();
    }

    public override void Dispose()
    {
        base.Dispose();
        // Comes after the base class has disposed of this window, so that the next one doesn't
        // open over it.
        FightControl.I.NewFighterPresenter.PresentNextIfPossible();
    }
}
