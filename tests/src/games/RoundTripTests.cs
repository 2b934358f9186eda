namespace Tests.Games;

public sealed class RoundTripTests
{
    const int Rounds = 10, Settled = 6;
    /// <summary>
    /// Maximum median growth of the used memory from one visit to the next. A leak grows with every visit, but a buffer that is created once doesn't change the
    /// median.
    /// </summary>
    const long MostBytesAVisit = 200_000;

    /// <summary>Number of components and listeners that exist on the first screen, and the used memory.</summary>
    static (int Components, int Listeners, long Bytes) Life
    {
        get
        {
            GC.Collect();
            GC.WaitForPendingFinalizers();
            return (Scenes.FindAllComponents<Component>(inactiveToo: true).Count, MsgDispatcher.HandlerCount, GC.GetTotalMemory(forceFullCollection: true));
        }
    }

    [Fact]
    public void Ten_visits_to_both_games_leave_nothing_behind()
    {
        using var player = new ScriptedPlayer { FrameTime = 1 / 30f };
        var lives = new List<(int Components, int Listeners, long Bytes)>();
        for (var round = 1; round <= Rounds; round++)
        {
            player.StartGameByCard(nameof(Proj_rivo));
            player.WaitUntil(static () => Proj_rivo.LevelControl.I.PlaySate == Proj_rivo.Constant.PlayStateEnum.StartUI);
            StarConquest.StarBattle.Play(player, 10);
            player.RunSeconds(2);
            Leave(player);

            player.StartGameByCard(nameof(Proj_serka));
            player.WaitFor<Proj_serka.Battle.GameUI>();
            player.RunSeconds(1);
            Proj_serka.LevelControl.I.Relax_Start();
            player.RunSeconds(2);
            Leave(player);
            lives.Add(Life);
        }
        var (settled, last) = (lives[Settled - 1], lives[^1]);
        Assert.Equal((settled.Components, settled.Listeners), (last.Components, last.Listeners));
        var growths = lives.Zip(lives.Skip(1), static (before, after) => after.Bytes - before.Bytes).Order().ToList();
        Assert.InRange(growths[growths.Count / 2], long.MinValue, MostBytesAVisit);
    }

    static void Leave(ScriptedPlayer player)
    {
        GameFrameEntry.BackToGameGameMenu();
        player.WaitUntil(static () => Scenes.FindAllComponents<GameCollection.ChoiceScene>().Count > 0);
        player.RunSeconds(2);
    }
}
