using Proj_serka.Fight;

namespace Proj_serka;

public static class LevelConst
{
    public const string
        Level_SceneName = "GameScene",
        Level_Camera = "LevelCamera",
        Level_Plane = "Plane",
        Level_PlayerArea = "PlayerArea",
        Level_EnemyArea = "EnemyArea",
        SerkaLevelId_Global_Key = "SerkaLevelId";

    /// <summary>The enemies of a level; none, and an error, where it has no line-up.</summary>
    public static List<CharacterGridData>? GetCharacterGridDatas(LevelConfig? row)
    {
        if (string.IsNullOrEmpty(row?.enemyConfig))
        {
            CLog.Error("关卡配置错误");
            return null;
        }
        var enemies = new List<CharacterGridData>();
        var ids = row.enemyConfig.TrimEnd(';').Replace("\n", "").Trim().Split(';');
        for (var i = 0; i < ids.Length; i++)
            if (int.TryParse(ids[i], out var id) && id != 0)
                enemies.Add(new(id, new(i / GameDefine.AreaSize.y, i % GameDefine.AreaSize.y)));
        return enemies;
    }
}
