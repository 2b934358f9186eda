namespace GameFramework;

/// <summary>Returns the texts of the framework and the SDK. They are available in every game, and also before a game has started.</summary>
public sealed class GameFrameWorkLang
{
    const string Table = "Config/GFLanguageConfig";

    static GameFrameWorkLang? instance;

    readonly Dictionary<string, GFLanguageConfig> texts = [];

    static GameFrameWorkLang() => App.Exited += () => instance = null;

    GameFrameWorkLang()
    {
        if (PlainJson.TryRead<List<GFLanguageConfig>>(Assets.Find<TextAsset>(Table)?.Text, out var rows))
            ConfigRead.AddRows(texts, rows, row => row.id, "GFLanguageConfig");
        else CLog.Error("GFLanguageConfig配置文件不存在");
    }

    public static GameFrameWorkLang Instance => instance ??= new();

    /// <summary>Returns the text in the current language, with "\n" converted to line breaks. Returns the key if it has no text.</summary>
    public static string Get(string? key) => Get(key, LangModule.LangTypeStatic).Replace("\\n", "\n");

    public static string Get(string? key, ELangType language)
    {
        if (key == null) return "";
        if (!Instance.texts.TryGetValue(key, out var row)) return key;
        return row.GetLanguageColumnOrEnglish(language) ?? row.EN ?? "";
    }

    // Texts that are part of the program, and available before any asset package is open

    public enum GameFrameWorkLangKey
    {
        VideoNoReady, AntiAddictionTips, True, Fasle, Evaluate_Title, Evaluate_unLike, Evaluate_wait, Evaluate_GoEvaluate,
        Login_Reconnect, Login_GoLogin, Login_LoginTimeOut,
    }

    /// <summary>The texts of each <see cref="GameFrameWorkLangKey"/>, in the languages ZH_CN, ZH_TW, EN, JA and KO.</summary>
    static readonly string[][] LangList =
    [
        ["广告尚未准备好", "廣告尚未準備好", "The ad is not ready", "広告はまだ用意されていない", "광고가 현재 준비 중입니다"],
        ["抵制不良游戏,拒绝盗版游戏.注意自我保护,谨防受骗上当.适度游戏益脑,沉迷游戏伤身.合理安排时间,享受健康生活。", "", "", "", ""],
        ["确认", "確認", "Yes", "Yes", "Yes"],
        ["取消", "取消", "No", "No", "No"],
        ["你喜欢我们的游戏吗？", "你喜歡我們的遊戲嗎？", "Yo~Baby~Do you like our game?", "このゲームがお好きですか？", "게임을 좋아하나요?"],
        ["不喜欢，去吐槽！", "不喜歡，給些建議", "No,I want to complain", "いいえ、ツッコミへ！", "아니요, 피드백!"],
        ["再玩一会", "再玩一會", "Review later", "もっと遊びに行く", "계속하기"],
        ["喜欢，去鼓励一下 :)", "喜歡，給點鼓勵 :)", "Yes,let's give you a big hand!", "いいね！良い評価を付ける", "좋아요, 평가하기 :)"],
        ["重新连接", "重新連接", "Reconnect", "再接続", "다시 연결"],
        ["去登陆", "去登陸", "To log in", "ログインします", "로그인하기"],
        ["          网络不佳，请检查网络", "          網絡不佳，請檢查網絡", "The network is poor, please check the network",
            "ネットワークが貧弱です。ネットワークを確認してください", "네트워크 상태가 좋지 않습니다. 네트워크를 확인하십시오."],
    ];

    public static string Get(GameFrameWorkLangKey row)
    {
        if ((uint)row >= LangList.Length) return "";
        var column = LangModule.LangTypeStatic;
        return LangList[(int)row][(int)(column <= ELangType.KO ? column : ELangType.EN)];
    }
}
