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

    /// <summary>Enemies with up to this many stars are only introduced if their family is new.</summary>
    const int FirstStars = 4;

    /// <summary>Returns the enemies of a level. Logs an error and returns null if the level has no line-up.</summary>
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

    /// <summary>
    /// Returns the enemy that this level introduces: the first of a new family, or one with more stars than all earlier enemies of his family. Returns null if
    /// the level has no new enemy.
    /// </summary>
    public static (CharacterConfig Enemy, bool IsOfNewFamily)? GetNewEnemy(LevelConfig level)
    {
        var mostStars = new Dictionary<int, int>();
        foreach (var row in ConfigMgr.Instance.dicLevel.Values)
        {
            (CharacterConfig Enemy, bool IsOfNewFamily)? found = null;
            foreach (var data in GetCharacterGridDatas(row) ?? [])
            {
                var enemy = ConfigMgr.Instance.dicCharacter[data.characterId];
                if (!mostStars.TryGetValue(enemy.type, out var most)) found = (enemy, true);
                else if (enemy.stars > most && found is not { IsOfNewFamily: true } && !(found?.Enemy.stars >= enemy.stars)) found = (enemy, false);
                mostStars[enemy.type] = Math.Max(Math.Max(most, FirstStars), enemy.stars);
            }
            if (row == level) return found;
        }
        return null;
    }
}
