namespace Proj_rivo.Home;

/// <summary>A toggle button with one icon for on and one for off.</summary>
sealed class SwitchButton
{
    readonly SceneObject on, off;
    readonly Func<bool> isOn;

    public SwitchButton(Button button, string picture, Func<bool> isOn, Action<bool> turn)
    {
        (on, off, this.isOn) = (button.Object.FindDescendant($"img_{picture}_on")!, button.Object.FindDescendant($"img_{picture}_off")!, isOn);
        ShowState();
        button.AddClick(() =>
        {
            GameModule.Audio.PlayerVoice(AudioCompositeType.Single, AudioDefine.button01);
            turn(!isOn());
            UserDataPrefs.OnSave();
            ShowState();
        });
    }

    /// <summary>Creates the switch for sounds and music, which are turned on and off together.</summary>
    public static SwitchButton CreateForSound(Button button) =>
        new(button, "sound", static () => GameModule.LocalData.IsSoundEffect, static on => GameModule.LocalData.IsSoundEffect = on);

    void ShowState()
    {
        on.SetActive(isOn());
        off.SetActive(!isOn());
    }
}
