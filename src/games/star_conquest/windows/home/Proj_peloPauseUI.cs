/*
 * Pauses the battle while the menu is open. Awake remembers the play state and switches to Pause.
 * Resume puts the remembered state back, Restart switches to Again and GoHome to Exit, and then
 * the window closes.
 */
using static Proj_rivo.Constant;

namespace Proj_rivo.Home;

/// <summary>The pause menu of a battle.</summary>
public sealed class Proj_peloPauseUI : BaseUI
{
    PlayStateEnum stateBeforePause;

    protected override void Awake()
    {
        WindowShade.Show(Get("objNewMaskBg"), Get("imageBg"));
        // Read the state before the switch to Pause, or Resume would restore Pause itself. A
        // battle paused in PreRunning returns to PreRunning, not to Running.
        stateBeforePause = LevelControl.I.PlaySate;
        if (stateBeforePause is PlayStateEnum.PreRunning or PlayStateEnum.Running)
        {
            LevelControl.I.SetPlaySate(PlayStateEnum.Pause, false);
            Get<Button>("RunBtn").AddClick(Resume);
        }
        else CloseSelf();

        SwitchButton.CreateForSound(Get<Button>("btn_sound"));
        _ = new SwitchButton(Get<Button>("btn_shock"), "shock", static () => GlobalData.Vibration == 1, static on => GlobalData.Vibration = on ? 1 : 0);
        Get<Button>("btn_again").AddClick(Restart);
        Get<Button>("btn_home").AddClick(GoHome);
        Own(new BackKey(Resume));
    }

    public void Resume()
    {
        // If the state has changed since the pause, keep the new one and only close the window.
        if (LevelControl.I.PlaySate == PlayStateEnum.Pause)
        {
            GameModule.PlaySound(AudioDefine.popup);
            LevelControl.I.SetPlaySate(stateBeforePause, false);
        }
        CloseSelf();
    }

    void Restart()
    {
        GameModule.PlaySound(AudioDefine.popup);
        GameModule.LocalData.DefeatState = LocalDataManager.LostLastBattle;
        LevelControl.I.SetPlaySate(PlayStateEnum.Again, false);
        CloseSelf();
    }

    void GoHome()
    {
        GameModule.ADHelper.ShowADInterst(LevelControl.I.CurLevel, ADInterstType.EixtGame);
        GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.button01);
        LevelControl.I.SetPlaySate(PlayStateEnum.Exit, false);
        CloseSelf();
    }
}
