using Tests.Sdk.Bridge;

namespace Tests.Sdk.Analytics;

/// <summary>Base class of analytics tests: a game named Demo, and the events that <see cref="ReportManager"/> sends to the native SDK.</summary>
public abstract class AnalyticsGame : BridgeGame
{
    private protected static ReportManager report => ReportManager.Instance!;

    protected AnalyticsGame()
    {
        AppSetting.MineGameName = "Demo";
        GameFrameWorkMono.Init();
    }

    /// <summary>Returns the events since the last call, without the game's name at the end of each record.</summary>
    private protected string[] TakeSentEvents()
    {
        var sent = sdk.Calls.Where(call => call.StartsWith("on")).Select(ShortenCall).ToArray();
        sdk.Calls.Clear();
        return sent;
    }

    static string ShortenCall(string call)
    {
        var text = call.Replace(",\"game_name\":\"Demo\"", "").Replace("{\"game_name\":\"Demo\"}", "{}").Replace("\"", "");
        return text.StartsWith("onNewEvent(") ? text["onNewEvent(".Length..^1].Replace(", {", " {") : text;
    }

    /// <summary>Lets the game run for some seconds, in frames of 0.25 s.</summary>
    private protected void RunFor(int seconds) => game.Step(seconds * 4, 0.25f);
}
