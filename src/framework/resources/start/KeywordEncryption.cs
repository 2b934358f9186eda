using System.Collections;

namespace GameFramework;

/// <summary>Maps the names of games to the names of their folders with bundles. A game that isn't in the table uses its own name.</summary>
public static class KeywordEncryption
{
    static readonly Dictionary<string, string> keywordTable = [];

    static KeywordEncryption() => App.Exited += keywordTable.Clear;

    static string keywordFilePath => $"{App.ContentFolder}/{AppSetting.PlatformName}/{GameConst.KeywordEncryption}";

    public static string GetValue(string key) => keywordTable.GetValueOrDefault(key, key);

    public static IEnumerator LoadTable()
    {
        var request = WebRequest.Get(keywordFilePath);
        request.Send();
        yield return request;
        if (request.Error != WebError.None)
        {
            CLog.Log("关键字：" + request.ErrorText);
            yield break;
        }
        string text;
        try { text = FileManager.Instance.DecryptString(request.Bytes); }
        catch (InvalidDataException failure)
        {
            CLog.Error("关键字：" + failure.Message);
            yield break;
        }
        foreach (var line in text.Split('\n'))
            if (line.Split('|') is [var key, var value]) keywordTable.TryAdd(key, value.Trim());
    }
}
