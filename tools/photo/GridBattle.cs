using System.Collections;
using Proj_serka;

namespace Photos;

/// <summary>Prepares the screenshot of grid-fight: both halves of the board are full, and the fighters have just met.</summary>
sealed class GridBattle(int level = GridBattle.Usual) : IBattle
{
    const int Usual = 30;
    const float Seconds = 3;
    const long StartGold = 20000;
    const string Enemies = "205;302;204;303;206;104;105;103;106;102;103;106;105;104;107";
    const string Mine = "105;107;106;104;105;103;305;106;304;104;204;206;205;207;203";

    public string Game => nameof(Proj_serka);

    public IEnumerator PlayToScreenshot()
    {
        while (!GridLevel.IsReady) yield return null;
        yield return Wait.Seconds(1);
        GridLevel.SkipLessons();
        GridLevel.SetLineUps(level, Mine, Enemies);
        // A player with little gold is offered a supply, whose runner would cross the fight.
        LevelManager.Instance.ChangeGold(StartGold);
        GridLevel.Open();
        while (!GridLevel.IsCompletelyOpen) yield return null;
        yield return Wait.Seconds(1);
        GridLevel.StartFight();
        yield return Wait.Seconds(Seconds);
    }
}
