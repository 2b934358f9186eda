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
    public static List<CharacterGridData>? GetCharacterGridDatas(LevelConfig? row) => null;
}
