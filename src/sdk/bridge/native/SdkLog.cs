namespace KVNSDK;

/// <summary>Logs calls to the SDK and their results.</summary>
static class SdkLog
{
    /// <summary>Logs a call and returns its result. `arguments` contains the names and values of the arguments, such as "flag[0]mtype[1]".</summary>
    public static T LogAndReturnAnswer<T>(string method, T answer, string arguments = "", LogTAG tag = LogTAG.SDK)
    {
        CLog.Log(tag, $"调用代理层{method}:{arguments} 结果为:[{answer}]");
        return answer;
    }
}
