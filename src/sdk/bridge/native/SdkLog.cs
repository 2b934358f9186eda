namespace KVNSDK;

/// <summary>What the managers write down of their questions to the SDK, whoever answers them.</summary>
static class SdkLog
{
    /// <summary>Hands the answer on. The arguments are told with their names: "flag[0]mtype[1]".</summary>
    public static T LogAnswer<T>(string method, T answer, string arguments = "", LogTAG tag = LogTAG.SDK)
    {
        CLog.Log(tag, $"调用代理层{method}:{arguments} 结果为:[{answer}]");
        return answer;
    }
}
