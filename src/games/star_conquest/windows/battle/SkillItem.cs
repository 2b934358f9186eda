using KVNSDK;
using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The button of a tool in a battle. It offers a video when the player has no more tools of this type.</summary>
public sealed class SkillItem : BaseItem
{
    const double DoublePressTime = 0.4;

    Tool tool = null!;
    Button btn_normal = null!;
    UIVideoBtn btn_ad = null!;
    Label txt_num = null!;
    Image img_progress = null!;
    SceneObject go_num = null!, mask = null!;

    /// <summary>The tool's icon, which follows the pointer while the player drags the tool.</summary>
    public SceneObject? img_cover { get; private set; }

    protected override void InitializeComponent()
    {
        btn_normal = Get<Button>("btn_normal");
        btn_ad = Get<UIVideoBtn>("btn_ad");
        txt_num = Get<Label>("txt_num");
        img_progress = Get<Image>("img_progress");
        (go_num, mask) = (Get("go_num"), Get("mask"));
    }

    public void Init(Tool tool)
    {
        this.tool = tool;
        img_cover = Get("img_cover");
        if (GameModule.Config.dicGameItem.GetValueOrDefault((int)tool.Type) is { } item)
            img_cover.GetInDescendants<Image>(inactiveToo: true).SetSprite(item.ItemIcon, item.atlasName);
        btn_normal.AddClick(OnNormalClick);
        btn_ad.RemoveVideoBtnListeners();
        btn_ad.ResetVideoBtnData(Tool.VideoIdOffset + tool.Id);
        btn_ad.AddVideoPlayCallBack(OnVideoResult);
        // The tool bar appears where the player has just pressed "Fight!", perhaps twice.
        btn_normal.IgnorePresses(DoublePressTime);
        btn_ad.IgnorePresses(DoublePressTime);
        if (btn_ad.Get<Image>() is { } picture) picture.IsTouchable = tool.Use == ToolUse.Press;
        Refresh();
        mask.SetActive(false);
    }

    public override void Refresh()
    {
        var count = GameModule.LocalData.GetToolCount(tool);
        btn_normal.Object.SetActive(count > 0);
        go_num.SetActive(count > 0);
        btn_ad.Object.SetActive(count <= 0);
        txt_num.Text = count.ToString();
    }

    void OnNormalClick()
    {
        if (tool.Use != ToolUse.Press) return;
        SkillControl.I.UseTool(tool, false);
        // After the last tool, the button for a video appears under the finger.
        btn_ad.IgnoreQuickPresses();
    }

    void OnVideoResult(bool success)
    {
        if (success) SkillControl.I.UseTool(tool, true);
    }

    public void SetMask(bool show) => mask.SetActive(show);
    public void SetProgress(float share) => img_progress.Fill = share;

    public void InitPos()
    {
        if (img_cover != null) img_cover.LocalPosition = default;
    }

    /// <summary>Simulates a click on the video button.</summary>
    public void VideoClick() => btn_ad.OnPointerClick(new());

    protected override void VisibleImp(bool visible) => gameObject.SetActive(visible);
}
