namespace Proj_rivo;

public static class GameDefine
{
    /// <summary>Shows or hides a window. It is created when it is first shown, and kept while it is hidden.</summary>
    public static void ShowUI<T>(bool show) where T : BaseUI, new()
    {
        if (GameModule.UI.GetUI<T>() is { } open) open.SetVisible(show);
        else if (show) GameModule.UI.Show<T>();
    }
}
