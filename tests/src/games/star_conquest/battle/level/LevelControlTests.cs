using Proj_rivo;
using static Proj_rivo.Constant;

namespace Tests.Games.StarConquest.Battle.Level;

public sealed class LevelControlTests : IDisposable
{
    readonly ScriptedPlayer player = new();

    static LevelControl Level => LevelControl.I;

    public void Dispose() => player.Dispose();

    [Fact]
    public void The_battle_camera_sees_every_tower()
    {
        player.Play(10);
        Assert.NotNull(GameControl.I.SceneRoot);
        var camera = GameControl.I.GameCamera!;
        Assert.True(camera.IsLive);
        foreach (var tower in Level.towerDic.Values)
        {
            var place = camera.WorldToScreen(tower.StartPos);
            Assert.InRange(place.X, 50, 670);
            Assert.InRange(place.Y, 200, 1130);
        }
    }

    [Fact]
    public void A_level_stands_as_its_layout_says_and_only_owned_towers_grow()
    {
        player.Play(10);
        var layout = Level.CurLevelCfg!;
        Assert.Equal(layout.StarInfoCfgs.Length, Level.towerDic.Count);
        foreach (var (index, tower) in Level.towerDic)
        {
            var row = layout.StarInfoCfgs[index - 1];
            Assert.Equal((row.CampID, row.ShipID), (tower.CampID, tower.towerType));
            Assert.Equal(row.pos.x / 100f, tower.StarObj!.Position.X, 3);
            Assert.True(tower.StarObj.IsActive);
        }
        player.Run(6);
        foreach (var tower in Level.towerDic.Values)
            if (tower.CampID == 0) Assert.Equal(tower.starInfoCfg.StartScore, tower.ScoreNum);
            else Assert.True(tower.ScoreNum > tower.starInfoCfg.StartScore);
    }
}
