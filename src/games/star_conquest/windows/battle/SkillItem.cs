using KVNSDK;

namespace Proj_rivo.Battle;

/// <summary>The button of a tool. Bomb and eye are dragged onto a tower, the others pressed.</summary>
public sealed class SkillItem : BaseItem
{
    const int FirstVideo = 100, FirstDragged = 4;

    int skillNo;
    HeroSkillConfig? skillConfig;
    Button btn_normal = null!;
    UIVideoBtn btn_ad = null!;
    Label txt_num = null!;
    Image img_progress = null!;
    SceneObject go_num = null!, mask = null!;

    /// <summary>The picture that a drag moves.</summary>
    public SceneObject? img_cover { get; private set; }

    protected override void InitializeComponent()
    {
        btn_normal = Get<Button>("btn_normal");
        btn_ad = Get<UIVideoBtn>("btn_ad");
        txt_num = Get<Label>("txt_num");
        img_progress = Get<Image>("img_progress");
        (go_num, mask) = (Get("go_num"), Get("mask"));
    }

    public void Init(int skillNo, HeroSkillConfig config)
    {
        (this.skillNo, skillConfig) = (skillNo, config);
        img_cover = Get("img_cover");
        if (GameModule.Config.dicGameItem.GetValueOrDefault(skillConfig.gameItem) is { } item)
            img_cover.GetBelow<Image>(inactiveToo: true).SetSprite(item.ItemIcon, item.atlasName);
        btn_normal.AddClick(OnNormalClick);
        btn_ad.RemoveVideoBtnListeners();
        btn_ad.ResetVideoBtnData(skillNo + FirstVideo);
        btn_ad.AddVideoPlayCallBack(OnVideoResult);
        if (btn_ad.Get<Image>() is { } picture) picture.IsTouchable = skillNo < FirstDragged;
        Refresh();
        mask.SetActive(false);
    }

    public override void Refresh()
    {
        var save = GameModule.LocalData;
        int? left = skillNo switch
        {
            1 => save.iceNum, 2 => save.supportNum, 3 => save.upgradeNum, 4 => save.toolNum4, 5 => save.toolNum5,
            _ => null,
        };
        if (left is not { } count) return;
        btn_normal.Object.SetActive(count > 0);
        go_num.SetActive(count > 0);
        btn_ad.Object.SetActive(count <= 0);
        txt_num.Text = count.ToString();
    }

    void OnNormalClick()
    {
        if (skillNo < FirstDragged) Use(fromVideo: false);
    }

    void OnVideoResult(bool success)
    {
        if (success) Use(fromVideo: true);
    }

    void Use(bool fromVideo)
    {
        var skills = SkillControl.I;
        switch (skillNo)
        {
            case 1: skills.UseIceSkill(fromVideo); break;
            case 2: skills.UseFireSkill(fromVideo); break;
            case 3: skills.UseStoneSkill(fromVideo); break;
            case 4: skills.UseBombSkill(fromVideo); break;
            case 5: skills.UseEyeSkill(fromVideo); break;
        }
    }

    public void SetMask(bool show) => mask?.SetActive(show);
    public void SetProgress(float share) => img_progress.Fill = share;

    public void InitPos()
    {
        if (img_cover != null) img_cover.LocalPosition = default;
    }

    /// <summary>As if the player had pressed the button's video sign.</summary>
    public void VideoClick() => btn_ad.OnPointerClick(new());

    protected override void VisibleImp(bool visible) => gameObject.SetActive(visible);
}
