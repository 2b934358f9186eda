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

    /// <summary>Fighters with so many are nothing new.</summary>
    const int FirstStars = 4;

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

    /// <summary>The enemy whom this level shows for the first time: one of a new family, or with more stars than all before him.</summary>
    public static (CharacterConfig Enemy, bool IsOfNewFamily)? GetNewEnemy(LevelConfig level)
    {
        var families = new HashSet<int>();
        var most = FirstStars;
        foreach (var row in ConfigMgr.Instance.dicLevel.Values)
        {
            (CharacterConfig, bool)? found = null;
            foreach (var data in GetCharacterGridDatas(row) ?? [])
            {
                var enemy = ConfigMgr.Instance.dicCharacter[data.characterId];
                if (families.Add(enemy.type)) found = (enemy, true);
                else if (enemy.stars > most && found is not (_, true)) found = (enemy, false);
                most = Math.Max(most, enemy.stars);
            }
            if (row == level) return found;
        }
        return null;
    }
}
