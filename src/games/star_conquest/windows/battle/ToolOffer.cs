using KVNSDK;
using Proj_rivo.Player;

namespace Proj_rivo.Battle;

/// <summary>The offer of two tools for a video, in the window after a defeat and in the one before the next battle.</summary>
static class ToolOffer
{
    const int ToolsForVideo = 2;

    /// <summary>Shows the offer of one tool, and hides those of the others.</summary>
    /// <param name="getWidget">Returns the name of a tool's offer in the window, or null if the window has none.</param>
    /// <param name="onVideoEnd">Called after the video if the window is still open, also if the player hasn't watched it to its end.</param>
    public static void Show(BaseUI window, Tool? offered, Func<Tool, string?> getWidget, Action onVideoEnd)
    {
        foreach (var tool in Tool.All)
        {
            if (getWidget(tool) is not { } name) continue;
            var offer = window.Get(name);
            offer.SetActive(tool == offered);
            offer.GetInDescendants<UIVideoBtn>(inactiveToo: true)!.AddVideoPlayCallBack(success =>
            {
                if (success) GiveTools(tool);
                // A slow SDK may report the video's end when the player has already left the window and the next battle is running.
                if (GameModule.UI.UIList.Values.Contains(window)) onVideoEnd();
            });
        }
    }

    static void GiveTools(Tool tool)
    {
        PlayerControl.I.ChangeToolCount(tool.Type, ToolsForVideo);
        // Clear the defeat, so that no other tools are offered for it.
        GameModule.LocalData.DefeatState = 0;
        GameModule.LocalData.OnSave();
    }
}
