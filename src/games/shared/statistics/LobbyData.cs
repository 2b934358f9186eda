namespace CommonGameModule;

public enum HttpProtocolType { CommonGameModule_User_Lobby = 1003 }

/// <summary>Reply of the game servers with the player's data. Statistics can be missing in a reply; then they are null.</summary>
public class LobbyData : IResponseData
{
    public class Data
    {
        public Player_goods? player_goods;
        public Player_basic? player_basic;
    }

    public class Player_goods
    {
        public ListItem[]? list;
    }

    public class ListItem
    {
        public int acc, number, id;
    }

    public class Player_basic
    {
        public string? nick;
        public int vipLevel;
        public int? loginDayAcc;
        public int loginDayStreak;
        public int? payAcc, level;
        public int vipExp;
        public int? gameTimeAcc;
        public string? avatar;
        public int exp;
        public int? interstAdsAcc, videoAdsAcc;
    }

    public Data? data;
}
