using Proj_rivo.Battle;
using Proj_rivo.Home;

namespace Proj_rivo;

/// <summary>Shows or hides the gold display and starts the music when the state of the game changes.</summary>
public sealed class UIControl : ControlBase<UIControl>, IControl
{
    TopInfoUI? topInfo;
    bool isMusicOn;

    public bool ActiveUpdate { get; set; }
    public Label? GoldText => topInfo?.GoldText;

    public void OnInit() { }
    public void Updata(float elapse, float realElapse) { }

    public void OnDispose()
    {
        ActiveUpdate = false;
        instance = null;
    }

    public void RefreshTopInfoUIStatus()
    {
        switch (LevelControl.I.PlaySate)
        {
            case Constant.PlayStateEnum.StartUI: ShowTopInfoUI(); break;
            case Constant.PlayStateEnum.Victory:
                GameModule.UI.GetUI<Proj_peloPlayUI>()?.HideTopBar();
                ShowTopInfoUI();
                break;
            case Constant.PlayStateEnum.Enter or Constant.PlayStateEnum.StartPlay: CloseTopInfoUI(); break;
        }
        StartMusicIfNeeded();
    }

    /// <summary>Starts the music on the home page and in battles. Pauses and results stop it, so it has to start again after them.</summary>
    void StartMusicIfNeeded()
    {
        if (LevelControl.I.PlaySate is Constant.PlayStateEnum.Pause or Constant.PlayStateEnum.Victory or Constant.PlayStateEnum.Defeat) isMusicOn = false;
        if (isMusicOn || LevelControl.I.PlaySate is not (Constant.PlayStateEnum.StartUI or Constant.PlayStateEnum.Running)) return;
        isMusicOn = true;
        GameModule.LocalData.PlayerBgMusic();
    }

    public void ShowTopInfoUI()
    {
        topInfo ??= GameModule.UI.Show<TopInfoUI>();
        topInfo.SetVisible(true);
    }

    public void CloseTopInfoUI() => topInfo?.SetVisible(false);
    public void RefreshTopInfoUI() => topInfo?.RefreshInfo();

    [KnownOutside] public void OpenActivityUI() => GameModule.UI.GetUI<ActivityUI>()?.ShowActivity();
    [KnownOutside] public void HideActivityUI() => GameModule.UI.GetUI<ActivityUI>()?.HideActivity();
    /// <summary>Does nothing, because no activity is running.</summary>
    public void InitActivityUI() { }
}
