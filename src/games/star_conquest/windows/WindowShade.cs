namespace Proj_rivo;

/// <summary>The dimmed background of windows, which has a new and an old look.</summary>
static class WindowShade
{
    /// <summary>Shows the look that <see cref="FuncSettingConfig.useNewUIMask"/> selects and hides the other one, or hides both.</summary>
    public static void Show(SceneObject newShade, SceneObject oldShade, bool isShown = true)
    {
        var isNew = GameModule.Config.funcSettingConfig.useNewUIMask;
        newShade.SetActive(isShown && isNew);
        oldShade.SetActive(isShown && !isNew);
    }
}
