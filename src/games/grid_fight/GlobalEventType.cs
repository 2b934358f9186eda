namespace Proj_serka;

/// <summary>Names of the messages in this game. The comment after a name lists the message's arguments.</summary>
public static class GlobalEventType
{
    public const string
        GamePause = "GamePause", // bool: true if the game is paused because the program lost the focus

        Fight_UnderAttack = "Fight_Attack", // the skill, and the character that was hit
        Fight_Dead = "Fight_Dead", // the character that died
        Fight_Start = "Fight_Start",

        Character_Compound = "Character_Compound",
        Character_Move = "Character_Move", // the two cells, from and to
        Character_Create = "Character_Create", // the CharacterType of the new fighter
        Character_UnlockNew = "Character_UnlockNew",

        Level_SettleOver = "Level_SettleOver",

        UI_Bag_Open = "UI_Bag_Open",
        UI_Bag_StartMove = "UI_Bag_StartMove",
        UI_Bag_EndMove = "UI_Bag_EndMove",
        UI_Bag_Refresh = "UI_Bag_Refresh",

        Input_MouseDown = "Input_MouseDown",
        Input_MouseUp = "Input_MouseUp",

        Relax_ChangeGameState = "Relax_ChangeGameState", // the next GameState
        Relax_Skip = "Relax_Skip",

        Item_RefreshGold = "Item_RefreshGold",
        Skin_SkinItemRefresh = "Skin_SkinItemRefresh";

    /// <summary>Sent when <see cref="LevelData.gold"/> or the number of gold items changes.</summary>
    public static readonly string GoldChanged = CommonGameModule.GameStatisticsExpansion.MessageKey(StatisticsEvent.GoldNumber);
}
