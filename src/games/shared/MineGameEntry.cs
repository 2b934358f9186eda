namespace GameCollection;

/// <summary>Base class of the entries in the scene where the player chooses a game. A click on an entry starts its game.</summary>
public abstract class MineGameEntry : Component
{
    /// <summary>Whether the entry's own object contains the button.</summary>
    public bool isSelf;
    public Button? m_Button;
    public string mineGameName = "";

    protected override void OnStart()
    {
        if (isSelf) m_Button = Get<Button>();
        if (m_Button == null) Log.Warning("游戏入口的按钮未找到");
        Log.Info(mineGameName);
        Log.Info(m_Button?.Object.Name ?? "null");
        if (m_Button != null) m_Button.Clicked += EnterGame;
    }

    public abstract void EnterGame();
}
