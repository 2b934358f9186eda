using System.Globalization;
using KVNSDK.NewReport.JsonProperties;

namespace GameFramework;

/// <summary>Tells the rest of the program how a request to the game servers ended, whoever sent it.</summary>
static class HttpOutcome
{
    const int Answered = 1, Failed = 2;
    /// <summary>Stands in reports where the servers' codes do.</summary>
    const int NoAnswer = -9999;

    internal static string GetProtocolName(int protocolId) => Enum.GetName((HttpProtocolType)protocolId) ?? protocolId.ToString(CultureInfo.InvariantCulture);

    /// <summary>
    /// Whether the servers did what they were asked for. Every answer that can be read goes on to the action,
    /// with its code. The sender's name stands in front of the log lines; it may be empty.
    /// </summary>
    public static bool Handle(int status, GameFrameworkEventArgs? args, string sender, Action<int, string> act)
    {
        if (status == Failed && args is WebRequestFailureEventArgs failure)
            Fail((int)failure.UserData!, failure.ErrorMessage!, failure.WebRequestUri, sender);
        if (status != Answered || args is not WebRequestSuccessEventArgs success) return false;

        var protocolId = (int)success.UserData!;
        var text = Utility.Converter.GetStringFromBytes(success.GetWebResponseBytes()!);
        CLog.NetLog($"{(sender.Length > 0 ? sender + "：" : "")}[{GetProtocolName(protocolId)}]收到服务器响应:[{text}]");
        if (!PlainJson.TryRead<IResponseData>(text, out var reply))
        {
            Fail(protocolId, "回复不是JSON对象", success.WebRequestUri, sender);
            return false;
        }
        if (reply.code is HttpErrorCode.TOKEN_NO or HttpErrorCode.TOKEN_INVALID or HttpErrorCode.TOKEN_Replaced
            && success.SerialId <= HttpManager.Instance.LastWithOldToken)
        {
            Fail(protocolId, "登录已更新", success.WebRequestUri, sender);
            return false;
        }
        if (reply.code != 0)
        {
            MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, reply.code, reply.msg, protocolId);
            CLog.Warning($"NetHtpp:{sender}错误的响应：协议ID[{GetProtocolName(protocolId)}]Code:{reply.code} Msg:{reply.msg}");
            Report(reply.code, GetProtocolName(protocolId));
        }
        act(protocolId, text);
        return reply.code == 0;
    }

    /// <summary>There was no answer, or none that can be used.</summary>
    public static void Fail(int protocolId, string error, string? address, string sender = "")
    {
        MsgDispatcher.SendMessage(GlobalEventType.HttpWebRequestError, error, address, protocolId);
        Report(NoAnswer, error);
        CLog.Warning($"NetHtpp:{sender}协议号{GetProtocolName(protocolId)} 请求错误:{error} Url={address}");
    }

    /// <summary>The event has no field for a text; it stands where others have a user.</summary>
    static void Report(int code, string text)
    {
        if (ReportManager.Instance is not { } reports) return;
        var record = reports.GetNewReportJsonData<login_nethttperror>(ClearProperties: true);
        (record.login_errorcode, record.login_uid) = (code, text);
        reports.NewReport_login_nethttperror(record);
    }
}
