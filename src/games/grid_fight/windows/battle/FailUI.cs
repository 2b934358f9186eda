using Proj_serka.Fight;

namespace Proj_serka.Battle;

/// <summary>Window after a defeat. An arrow spins over a wheel of factors, one of which multiplies the gold if the player watches a video.</summary>
public sealed class FailUI : ResultUI
{
    const float RotateSpeed = 360;
    /// <summary>
    /// Shares of the enemies' health. If less than `Close` was left, the window says that the player nearly won. If more than `Hopeless` was left, another
    /// formation wouldn't have helped him, only stronger fighters.
    /// </summary>
    const float Close = 0.2f, Hopeless = 0.5f;
    /// <summary>Height of the panel if the fight brought no gold.</summary>
    const float SmallPanel = 420;

    /// <summary>Factors on the wheel. The first is at the top, and the others follow in the direction in which the arrow turns.</summary>
    static readonly int[] multiples = [2, 4, 2, 3, 5, 4, 2, 3];
    static readonly float sectorAngle = 360f / multiples.Length;

    SceneObject arrow = null!;

    protected override int Multiple => GetMultipleByAngle(arrow.LocalAngles.Z);

    protected override void Awake()
    {
        arrow = Get("objArrow");
        var labels = Get("objMul").Children;
        for (var i = 0; i < labels.Count; i++) labels[i].Get<Label>()!.Text = $"X{multiples[i]}";
        var left = FightControl.I.EnemyHealthLeft;
        Get<Label>("textTitle").Text = GameModule.Lang.Get(left < Close ? "FailUI.Title" : "FailUI.Lost");
        Get<Label>("textLeft").Text = GameModule.Lang.GetFormat("FailUI.Left", Math.Max(1, (int)(left * 100)));
        ShowReward(LevelControl.I.LevelHurtToReward);
        Get<UILangText>("textHint").Key = GetAdviceKey(left);
        Get("objPrize").SetActive(BaseGold > 0);
        if (BaseGold > 0) return;
        var panel = Get("panel").RectTransform!;
        panel.SetSize(panel.Size with { Y = SmallPanel });
    }

    /// <summary>Returns the text key of the advice for the next attempt.</summary>
    internal static string GetAdviceKey(float enemyHealthLeft)
    {
        if (CounterFormation.IsBestFighterInBag) return "FailUI.Bag";
        if (CounterFormation.HasSingleFamily) return "FailUI.Mix";
        var answer = CounterFormation.GetForLevel(ConfigMgr.Instance.dicLevel[LevelControl.I.ConfigLevelId]);
        return enemyHealthLeft > Hopeless || answer.IsInPlace ? "FailUI.Hint" : answer.Tip;
    }

    protected override void OpenLater()
    {
        base.OpenLater();
        BindNextButton(afterPass: false);
        BtnGetAD.AddVideoBtnEvent(plays =>
        {
            if (!plays) return;
            InsertControl.I.IntervalInsert();
            StopPointer();
        });
        BtnGetAD.AddVideoPlayCallBack(watched =>
        {
            if (watched) PayMultipliedRewardAndClose();
        });
    }

    protected override void MovePointer(float seconds)
    {
        arrow.Rotate(new(0, 0, seconds * RotateSpeed));
        ShowMultipliedGold();
    }

    /// <summary>Returns the factor that the arrow points at when it is turned by `angle` degrees.</summary>
    internal static int GetMultipleByAngle(float angle)
    {
        angle = (angle % 360 + 360) % 360;
        var half = sectorAngle / 2;
        if (angle <= half || angle >= 360 - half) return multiples[0];
        return multiples[(int)((angle - half) / sectorAngle) + 1];
    }
}
