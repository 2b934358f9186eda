/*
 * Maps each protocol ID to the actions that handle its replies. HttpManager.Init fills the table
 * through RegisterDefaultActions, its reply handling fetches the actions with GetResponseActions,
 * and its Dispose empties the table. The built-in actions check a reply with TryReadReply and then
 * hand its data on: to the token of HttpManager, to GameDataVersionMgr, to the data managers, or
 * as a message to listeners.
 */
using System.Diagnostics.CodeAnalysis;

namespace GameFramework;

/// <summary>Contains the actions that handle the replies of the game servers, by protocol, and the built-in actions.</summary>
public static class HttpNetAcion
{
    static readonly Dictionary<int, List<Action<string>>> s_responseActions = [];

    /// <summary>
    /// The table is static and would otherwise hold on to the actions, and the objects behind them,
    /// after the program has ended its run.
    /// </summary>
    static HttpNetAcion() => App.Exited += s_responseActions.Clear;

    /// <summary>
    /// Adds to the actions that are already there, which run in the order of registration. An
    /// action that is registered twice also runs twice for a reply.
    /// </summary>
    public static void SetResponseActcion(int protocolId, Action<string> action)
    {
        if (!s_responseActions.TryGetValue(protocolId, out var actions)) s_responseActions.Add(protocolId, actions = []);
        actions.Add(action);
    }

    /// <summary>
    /// Removes every registration that equals the action. Delegates are equal if they have the same
    /// method and target, so pass the registered delegate or the same method, not a new lambda.
    /// </summary>
    public static void RemoveResponseActcion(int protocolId, Action<string> action)
    {
        if (!s_responseActions.TryGetValue(protocolId, out var actions))
        {
            CLog.NetLog("NetHtpp:移除失败，集合为空");
            return;
        }
        // Runs backwards, because RemoveAt moves the later entries down and a forward loop would
        // skip one of them.
        for (var i = actions.Count - 1; i >= 0; i--)
        {
            var isEqual = actions[i] == action;
            CLog.NetLog("action == handList[i]:" + isEqual);
            if (isEqual) actions.RemoveAt(i);
        }
    }

    /// <summary>
    /// Returns the list itself, not a copy. Copy it before running the actions, as HttpManager
    /// does, because an action may register or remove others. The result is null if nothing was
    /// registered, but an empty list if all actions were removed.
    /// </summary>
    public static List<Action<string>>? GetResponseActions(int protocolId)
    {
        if (s_responseActions.TryGetValue(protocolId, out var actions)) return actions;
        CLog.Warning($"NetHtpp:协议号{protocolId} 没有找到相应的处理函数了");
        return null;
    }

    /// <summary>
    /// Appends without looking for duplicates, so a second call without ClearResponseActions would
    /// make the actions run twice. HttpManager.Init prevents this with its m_isInit flag.
    /// </summary>
    public static void RegisterDefaultActions()
    {
        foreach (var protocol in HttpProtocol.All)
            if (!protocol.IsOnlyForLogin) SetResponseActcion((int)protocol.Id, protocol.HandleReply);
    }

    public static void ClearResponseActions() => s_responseActions.Clear();

    /// <summary>Reads a reply. Logs an error and returns false if its code isn't 0 or necessary data are missing.</summary>
    static bool TryReadReply<T>(HttpProtocolType protocol, string text, string name, [NotNullWhen(true)] out T? reply, bool isWarning = false)
        where T : IResponseData
    {
        // Read the code first: the data of an error may have any type.
        if (PlainJson.TryRead<IResponseData>(text, out var result) && result.code != 0)
        {
            reply = null;
            var line = $"{name}错误{result.code}";
            if (isWarning) CLog.Warning(line);
            else CLog.Error(line);
            return false;
        }
        // IsComplete is what lets the callers use reply.data without a null check. Text that can't
        // be read as JSON also fails here and is reported as a reply without data.
        if (PlainJson.TryRead(text, out reply) && reply.IsComplete) return true;
        HttpOutcome.ReportFailure((int)protocol, "回复缺少数据", HttpUrl.GetUrl((int)protocol));
        return false;
    }

    public static void HeartNetAction(string text) { }
    public static void GetAllPlayerDataNetAction(string text) { }
    public static void DeletePlayerDataNetAction(string text) { }
    public static void UploadCommonDataNetAction(string text) { }
    public static void GetCommonDataNetAction(string text) { }
    public static void DeleteCommonDataNetAction(string text) { }
    public static void ReceiveUserIsExists(string text) { }
    public static void UploadUserExtNetAction(string text) { }
    [KnownOutside] public static void HitRankNetAction(string text) { }
    [KnownOutside] public static void GetRankInfoNetAction(string text) { }

    public static void ServerTimeNetAction(string text)
    {
        if (!TryReadReply<ResponseServerTime>(HttpProtocolType.ServerTime, text, nameof(ServerTimeNetAction), out var reply)) return;
        var time = reply.data!.nowTime;
        MsgDispatcher.SendMessage(GlobalEventType.ReceiveServerTime, time);
        // Loops over a copy, so that a manager may add or remove models while it handles the time.
        foreach (var manager in DataManagerPool.Instance.Models.ToArray()) manager.OnServerTime(time);
    }

    public static void LoginNetAction(string text)
    {
        if (!TryReadReply<ResponseLoginInfo>(HttpProtocolType.Login, text, nameof(LoginNetAction), out var reply)) return;
        // Set the token before the message goes out, so that requests which listeners send in
        // response already carry it.
        HttpManager.Instance.SetTokenHeader(reply);
        MsgDispatcher.SendMessage(GlobalEventType.ReceiveLogin, reply.data);
    }

    /// <summary>
    /// A refused upload is logged only as a warning. After a success, the versions from the reply
    /// go to GameDataVersionMgr.
    /// </summary>
    public static void UpLoadPlayerDataNetAction(string text)
    {
        if (TryReadReply<ResponseVersionTable>(HttpProtocolType.UpLoadPlayerData, text, nameof(UpLoadPlayerDataNetAction), out var reply, isWarning: true))
            GameDataVersionMgr.Instance.OnDataUploaded(reply.data!.version!);
    }

    public static void GetPlayerDataNetAction(string text)
    {
        if (!TryReadReply<ResponseGetData>(HttpProtocolType.GetPlayerData, text, nameof(GetPlayerDataNetAction), out var reply)) return;
        var records = new List<GameDataRecord>();
        foreach (var (key, json) in reply.data!.data!)
        {
            var version = 0;
            // A missing version table and a missing key both leave version at 0, and the record is
            // still delivered: data for "a" and "b" with versions for "a" only gives "b" version
            // 0.
            if (reply.data.version?.TryGetValue(key, out version) != true) CLog.Log($"GameData:[{key}]数据的服务器版本未找到");
            records.Add(new() { dataKey = key, JsonData = json, versionNumber = version });
        }
        // All records are handed over in one call, after the whole reply was converted.
        GameDataVersionMgr.Instance.OnGameDataReceived(records);
    }

    public static void GetOtherPlayerDataNetAction(string text)
    {
        if (TryReadReply<ResponseOtherData>(HttpProtocolType.GetOtherPlayerData, text, nameof(GetOtherPlayerDataNetAction), out var reply))
            MsgDispatcher.SendMessage(GlobalEventType.ReceiveGetOtherGameData, reply.data!.uid, reply.data.data);
    }

    public static void ReceiveGameDataVersion(string text)
    {
        if (TryReadReply<ResponseVersionTable>(HttpProtocolType.Version, text, nameof(ReceiveGameDataVersion), out var reply))
            GameDataVersionMgr.Instance.OnServerVersionsReceived(reply.data!.version!);
    }

    public static void ReceiveCutoverLoginData(string text)
    {
        if (!TryReadReply<ResponseBindInfo>(HttpProtocolType.CutoverLogin, text, nameof(ReceiveCutoverLoginData), out var reply, isWarning: true)) return;
        HttpManager.Instance.SetToken(reply.data!.token!);
        // Passes the raw text instead of the parsed reply, because ReceiveForcedBind sends the
        // same event with text. Unlike there, a reply with an error code sends no message here.
        MsgDispatcher.SendMessage(GlobalEventType.ServerBindOver, text);
    }

    /// <summary>
    /// Sends the message after a failure too, with -1 as the state, so that listeners waiting for
    /// the logout learn of it.
    /// </summary>
    public static void LoginOutNetAction(string text)
    {
        var isOut = TryReadReply<ResponseUnregister>(HttpProtocolType.LoginOut, text, "LoginOutNetActionc", out var reply);
        MsgDispatcher.SendMessage(GlobalEventType.ReceiveLoginOut, isOut ? reply!.data!.state : -1);
    }

    /// <summary>Sends the reply as a message without checking its code: that is left to the listeners.</summary>
    public static void ReceiveForcedBind(string text) => MsgDispatcher.SendMessage(GlobalEventType.ServerBindOver, text);

    /// <summary>
    /// Only the success counts here, so the reply is read as the base type and then dropped.
    /// </summary>
    public static void DataUploadedNetAction(string text)
    {
        if (TryReadReply<IResponseData>(HttpProtocolType.DataUploaded, text, nameof(DataUploadedNetAction), out _))
            MsgDispatcher.SendMessage(GlobalEventType.ReceiveDataUploaded);
    }

    public static void ReceiveUserAttachment(string text)
    {
        if (TryReadReply<ResponseGetAttachement>(HttpProtocolType.GetUserAttachment, text, nameof(ReceiveUserAttachment), out var reply))
            MsgDispatcher.SendMessage(GlobalEventType.ReceiveUserAttachment, reply.data!.list);
    }
}
