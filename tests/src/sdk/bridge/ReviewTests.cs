/*
 * Tests when AppUserManager shows the review prompt and what follows from the number of stars. The
 * scripted SDK starts with answers that permit the prompt, and the tests change those they need.
 * Refusals are recognised by the reason in the log, so the constructor switches the log on. One
 * test uses the game's own window, another an assigned procedure that pays a reward.
 */
using Tests.Framework.Windows;

namespace Tests.Sdk.Bridge;

/// <summary>Tests the conditions of the review prompt and the consequences of the player's answer.</summary>
public sealed class ReviewTests : IDisposable
{
    readonly WindowGame game = new();
    readonly ScriptedSDK sdk = new() { ["getNetworkingStateStatic"] = 1, ["isShowEvaluate"] = true, ["getOrganicInstallStatic"] = -1 };

    public ReviewTests()
    {
        // Wait for the opening animation of the screen.
        game.Game.Step(60);
        NativeClass.SDK = sdk;
        CLog.SetIsShowLog(true);
    }

    public void Dispose() => game.Dispose();

    static AppUserManager User => AppUserManager.Instance!;

    sealed class Prompt : IDriveEvaluateProcedure
    {
        public string Calls { get; private set; } = "";

        public override void OpenDirveEvaluateUI() => Calls += "open ";
        public override void SendReward() => Calls += "reward ";
        public override void CloseDirveEvaluateUI() => Calls += "close ";
    }

    void Tap(string name)
    {
        game.Game.Tap(Scenes.Find(name)!);
        game.Game.Step(3);
    }

    string GetRefusal()
    {
        using var log = new LogLines();
        Assert.False(User.ShowEvaluate_M(null));
        // The reason follows "----" in the log line; the index 1 takes the text after the first
        // such mark.
        return log.All.Last(line => line.Contains("失败----")).Split("----")[1];
    }

    [Fact]
    public void The_review_prompt_needs_all_its_conditions()
    {
        // Each step breaks one more condition and repairs none. The reported reason changes each
        // time, so the checks run in the reverse order of these steps, with the network first.
        User.SetFirstEvaluateTimes(60);
        Assert.Equal("时长还未达到", GetRefusal());
        sdk["getOnlineConfigParams"] = "0";
        Assert.Equal("pingjia2020在线参数为0", GetRefusal());
        GlobalData.LastShowEvaluateUIDay = 0;
        Assert.Equal("今天已经弹出了评价了", GetRefusal());
        GlobalData.SetIsShowEvaluate(1);
        Assert.Equal("已经弹出了评价", GetRefusal());
        sdk["getNetworkingStateStatic"] = 0;
        Assert.Equal("网络未打开", GetRefusal());
    }

    [Fact]
    public void Few_stars_lead_to_the_feedback_page_and_five_to_the_store()
    {
        var closed = 0;
        Assert.True(User.ShowEvaluate_M(() => closed++));
        game.Game.Step(3);
        Tap("3");
        Assert.Equal((3, 1), (Scenes.Find("Choise")!.GetAllInBranch<Image>().Count, GlobalData.IsShowEvaluate));
        Tap("BtnTrue");
        Assert.Equal(("showFeedback()", 1), (sdk.Calls[^1], closed));
        Assert.Null(Scenes.Find("EvaluateUI"));

        GlobalData.SetIsShowEvaluate(0);
        // Moves to another day, because a second prompt on the same day is refused.
        sdk["getDaysByFirstLaunch"] = 1;
        Assert.True(User.ShowEvaluate_M(() => closed++));
        game.Game.Step(3);
        Tap("5");
        Assert.Contains("showEvaluate()", sdk.Calls);
        Assert.Equal(2, closed);
        Assert.Equal("已经弹出了评价", GetRefusal());
    }

    [Fact]
    public void A_game_can_reward_a_good_review_once()
    {
        sdk["getOnlineConfigParams"] = "3.5";
        sdk["getOrganicInstallStatic"] = 0;
        Assert.Equal("该用户是自然量用户", GetRefusal());
        sdk["getOrganicInstallStatic"] = 1;
        Assert.StartsWith("激励评价流程未赋值", GetRefusal());
        var prompt = new Prompt();
        User.SetDriveEvaluateProcedure(prompt);
        Assert.True(User.ShowEvaluate_M(null));
        // The second answer is ignored: the calls contain one close and one reward.
        for (var i = 0; i < 2; i++) User.DriveEvaluateUserChoise(5);
        Assert.Equal("open close ", prompt.Calls);
        // The reward comes with a delay, within 310 frames of the answer.
        game.Game.Step(310);
        Assert.Equal("open close reward ", prompt.Calls);
    }
}
