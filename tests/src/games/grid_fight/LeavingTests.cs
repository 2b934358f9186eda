using Proj_serka;
using Proj_serka.Battle;
using Proj_serka.GameState;

namespace Tests.Games.GridFight;

/// <summary>A game that is left while something is on its way goes without an error in the log.</summary>
public sealed class LeavingTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    public void Dispose() => player.Dispose();

    /// <summary>The screen grows dark first.</summary>
    void Leave()
    {
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.Active.Name == "SampleScene", 20);
        player.Run(1);
    }

    [Fact]
    public void While_the_result_comes()
    {
        for (var frames = 84; frames < 124; frames += 4)
        {
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            LevelControl.I.Relax_Start();
            player.WaitUntil(static () => !LevelControl.I.ActiveUpdate, 60);
            player.Step(frames);
            Leave();
        }
    }

    [Fact]
    public void The_banner_comes_back_with_the_game()
    {
        for (var visit = 0; visit < 2; visit++)
        {
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            LevelManager.Instance.saveData.levelId = 3;
            LevelControl.I.Relax_Start();
            player.Run(1);
            Assert.NotNull(Scenes.Find("Banner"));
            Leave();
            Assert.Null(Scenes.Find("Banner"));
        }
    }

    /// <summary>Its tools look for their video buttons before play begins.</summary>
    [Fact]
    public void For_the_other_game()
    {
        player.Start(nameof(Proj_serka));
        player.WaitFor<GameUI>();
        Leave();
        player.Start(nameof(Proj_rivo));
    }

    [Fact]
    public void While_a_video_is_due()
    {
        for (var frames = 0; frames < 36; frames += 6)
        {
            player.Start(nameof(Proj_serka));
            player.WaitFor<GameUI>();
            GuideManager.Instance.guideData.guideStep = (int)GuideStep.End;
            LevelManager.Instance.ChangeGold(-LevelManager.Instance.saveData.gold);
            var button = player.Find("GameUI/btnAddMove_AD").Get<UIVideoBtn>()!;
            GameFrameEntry.BackToGameGameMenu();
            player.Step(frames);
            if (button.IsEffectivelyEnabled) button.OnPointerClick(new());
            Leave();
        }
    }
}
