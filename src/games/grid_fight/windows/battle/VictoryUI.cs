namespace Proj_serka.Battle;

/// <summary>
/// Window after a victory. A light moves along a strip of factors, one of which multiplies the gold if the player watches a video. The window also shows the
/// player's best fighter.
/// </summary>
public sealed class VictoryUI : ResultUI
{
    const float StepInterval = 0.15f, EdgeWidth = 7, RaysTime = 0.2f;

    static readonly int[] multiples = [2, 3, 4, 5, 4, 3, 2];
    static readonly Colour lightColor = Colour.White, normalColor = new(0.4392157f, 0.4392157f, 0.4392157f);

    readonly List<(Image Light, Label Text)> cells = [];
    int current = -1, lightEffectId;
    float stepTimer = StepInterval;

    protected override int Multiple => multiples[Math.Max(current, 0)];

    protected override void Awake()
    {
        var strip = Get("objMulList").Children;
        for (var i = 0; i < strip.Count; i++)
        {
            cells.Add((strip[i].Get<Image>()!, strip[i].GetInDescendants<Label>(inactiveToo: true)!));
            cells[i].Text.Text = $"x{multiples[i]}";
            strip[i].SetActive(true);
        }
        // After the victory, LevelId is already the next level.
        var levels = ConfigMgr.Instance.dicLevel;
        var passed = levels.GetValueOrDefault(LevelControl.I.LevelId - 1) ?? levels.Values.Last();
        var setting = ConfigMgr.Instance.settingConfig;
        ShowReward(passed.successReward);
        var hasTip = !setting.LevelPass_MulLevels.Contains(passed.id);
        Get("textTip").SetActive(hasTip);
        if (hasTip) Get<Label>("textTip").Text = GameModule.Lang.GetFormat("VictoryUI.Tip", setting.LevelPass_Mul);
        ModelShowControl.ShowModel();
        Get<RawImage>("rimgCharacter").Picture = ModelShowControl.FighterTexture;
        Get("rimgCharacter").SetActive(ModelShowControl.FighterTexture != null);
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        BindNextButton(afterPass: true);
        BtnGetAD.AddVideoBtnEvent(plays =>
        {
            if (plays) StopPointer();
        });
        BtnGetAD.AddVideoPlayCallBack(watched =>
        {
            if (!watched) return;
            InsertControl.I.IntervalInsert();
            PayMultipliedRewardAndClose();
        });
        EffectDefine.PlayEffect(EffectDefine.UI_Win_Title, default, Get("objReward"));
        lightEffectId = EffectDefine.PlayEffect(EffectDefine.UI_Win_Light, default, Get("imgGold"));
    }

    protected override void MovePointer(float seconds)
    {
        stepTimer += seconds;
        if (stepTimer < StepInterval) return;
        stepTimer = 0;
        current = (current + 1) % cells.Count;
        for (var i = 0; i < cells.Count; i++)
        {
            var (light, text) = cells[i];
            light.Enabled = i == current;
            (text.Colour, text.EdgeWidth) = i == current ? (lightColor, EdgeWidth) : (normalColor, 0);
        }
        ShowMultipliedGold();
    }

    protected override void CloseBefore()
    {
        GameModule.Effect.Close(lightEffectId);
        // Shrink the rays, because they don't fade out with the window.
        Get("rays").TweenScale(0, RaysTime);
        base.CloseBefore();
    }

    public override void Dispose()
    {
        ModelShowControl.Close();
        // Ask for a rating only now, because two windows would darken the screen twice. The base class lets other windows open, which then wait for the answer.
        if (IsPaidOut) InsertControl.I.ShowEvaluate();
        base.Dispose();
    }
}
