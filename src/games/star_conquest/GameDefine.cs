namespace Proj_rivo;

public static class GameDefine
{
    /// <summary>Opens the window on first need and keeps it when hidden.</summary>
    public static void ShowUI<T>(bool show) where T : BaseUI, new()
    {
        if (GameModule.UI.GetUI<T>() is { } open) open.SetVisible(show);
        else if (show) GameModule.UI.Show<T>();
    }
}
