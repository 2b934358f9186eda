using Tests.Sdk.Bridge;

namespace Tests.Sdk.Analytics;

/// <summary>The report manager in a game named Demo, and what it tells the native SDK.</summary>
public abstract class AnalyticsGame : BridgeGame
{
    private protected static ReportManager report => ReportManager.Instance!;

    protected AnalyticsGame()
    {
        AppSetting.MineGameName = "Demo";
        GameFrameWorkMono.Init();
    }

    /// <summary>What was sent since the last look, without the game's name at the end of each record.</summary>
    private protected string[] Sent()
    {
        var sent = sdk.Calls.Where(call => call.StartsWith("on")).Select(Shortened).ToArray();
        sdk.Calls.Clear();
        return sent;
    }

    static string Shortened(string call)
    {
        var text = call.Replace(",\"game_name\":\"Demo\"", "").Replace("{\"game_name\":\"Demo\"}", "{}").Replace("\"", "");
        return text.StartsWith("onNewEvent(") ? text["onNewEvent(".Length..^1].Replace(", {", " {") : text;
    }

    /// <summary>Frames of a quarter of a second.</summary>
    private protected void Play(int seconds) => game.Step(seconds * 4, 0.25f);
}
