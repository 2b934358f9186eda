using System.Globalization;
using KVNSDK.NewReport.JsonProperties;

namespace GameFramework;

/// <summary>Handles the end of requests to the game servers: sends messages, logs and reports failures, and passes on replies.</summary>
static class HttpOutcome
{
    const int Answered = 1, Failed = 2;
    /// <summary>The code in analytics for requests without a usable reply.</summary>
    const int NoAnswer = -9999;

    internal static string GetProtocolName(int protocolId) => Enum.GetName((HttpProtocolType)protocolId) ?? protocolId.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Handles the end of a request. Returns true if the game servers reported success. Every readable reply is passed to
    /// <paramref name="act"/>, whatever its code is. Log lines begin with <paramref name="sender"/>, which may be empty.
    /// </summary>
    public static bool HandleResult(int status, GameFrameworkEventArgs? args, string sender, Action<int, string> act)
    {
        if (status == Failed && args is WebRequestFailureEventArgs failure)
            ReportFailure((int)failure.UserData!, failure.ErrorMessage!, failure.WebRequestUri, sender);
        if (status != Answered || args is not WebRequestSuccessEventArgs success) return false;

        var protocolId = (int)success.UserData!;
        var text = Utility.Converter.GetStringFromBytes(success.GetWebResponseBytes()!);
        CLog.NetLog($"{(sender.Length > 0 ? sender + "：" : "")}[{GetProtocolName(protocolId)}]收到服务器响应:[{text}]");
        if (!PlainJson.TryRead<IResponseData>(text, out var reply))
        {
            ReportFailure(protocolId, "回复不是JSON对象", success.WebRequestUri, sender);
            return false;
        }
        if (reply.code is HttpErrorCode.TOKEN_NO or HttpErrorCode.TOKEN_INVALID or HttpErrorCode.TOKEN_Replaced
            && success.SerialId <= HttpManager.Instance.LastRequestWithOldToken)
        {
            ReportFailure(protocolId, "登录已更新", success.WebRequestUri, sender);
            return false;
        }
        if (reply.code != 0)
        {
            MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, reply.code, reply.msg, protocolId);
            CLog.Warning($"NetHtpp:{sender}错误的响应：协议ID[{GetProtocolName(protocolId)}]Code:{reply.code} Msg:{reply.msg}");
            ReportErrorToAnalytics(reply.code, GetProtocolName(protocolId));
        }
        act(protocolId, text);
        return reply.code == 0;
    }

    /// <summary>Reports a request that has no reply, or none that can be used.</summary>
    public static void ReportFailure(int protocolId, string error, string? address, string sender = "")
    {
        MsgDispatcher.SendMessage(GlobalEventType.HttpWebRequestError, error, address, protocolId);
        ReportErrorToAnalytics(NoAnswer, error);
        CLog.Warning($"NetHtpp:{sender}协议号{GetProtocolName(protocolId)} 请求错误:{error} Url={address}");
    }

    /// <summary>Sends the analytics event. It has no field for a text, so the text is in `login_uid`.</summary>
    static void ReportErrorToAnalytics(int code, string text) =>
        ReportManager.Send<login_nethttperror>(record => (record.login_errorcode, record.login_uid) = (code, text));
}
