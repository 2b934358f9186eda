using System.Collections;
using System.Text;

namespace GameFramework;

/// <summary>
/// Sends the log to <see cref="ServerAddress.RemoteLog"/> in batches, as soon as the device's ID is known. Batches that the server
/// rejects are sent again. If too many fail for too long, nothing more is sent until the program's next start.
/// </summary>
public sealed class RemoteLogManager : Component
{
    const int MaxSendingCount = 20, MaxRetryCount = 20;
    const double SendInterval = 1, FailureTime = 30;
    const float TimeOut = 30;
    const int LongestReply = 1 << 14;

    enum State { WaitingForDeviceId, Sending, Stopped }

    static RemoteLogManager? instance;

    readonly Queue<string> retries = [];
    LogCollector collector = null!;
    State state;
    double nextSendTime;
    /// <summary>The time at which sending stops if no batch is accepted before, or null if there are no problems.</summary>
    double? failDeadline;
    int sendingCount;

    static RemoteLogManager() => App.Exited += () => instance = null;

    public static RemoteLogManager Instance => Helper.GetOrCreatePersistentComponent(ref instance);

    internal string Address { get; set; } = ServerAddress.RemoteLog;

    protected override void OnCreated()
    {
        Object.KeepAcrossScenes();
        var app = AppInfoManager.Instance;
        collector = new(app?.GetVersionName() ?? "", app?.GetPackageName() ?? "", app?.GetKvnId() ?? "");
        Log.Written += collector.Add;
    }

    protected override void OnDestroyed() => Log.Written -= collector.Add;

    protected override void OnFrame()
    {
        if (state == State.WaitingForDeviceId) CheckActivate();
        if (state != State.Sending || !CLog.IsShowLog || Address.Length == 0) return;
        TrySendBatch();
        CheckFailureMode();
    }

    void CheckActivate()
    {
        if (collector.DeviceId.Length == 0)
        {
            collector.DeviceId = AppInfoManager.Instance?.GetDeviceId() ?? "";
            return;
        }
        Log.Info("获取到设备ID，激活远端日志");
        state = State.Sending;
        Log.Info("远端日志工具初始化信息" + collector);
    }

    void TrySendBatch()
    {
        if (sendingCount > MaxSendingCount)
        {
            Log.Warning("远程日志：发送数据过多");
            return;
        }
        if (Clock.Time < nextSendTime) return;
        nextSendTime = Clock.Time + SendInterval;
        if (!retries.TryDequeue(out var batch))
        {
            if (collector.IsEmpty) return;
            batch = PlainJson.ConvertToJson(new LogBatch(collector.RemoveAndReturnAllLines()));
        }
        sendingCount++;
        StartRoutine(UploadBatch(batch));
    }

    IEnumerator UploadBatch(string batch)
    {
        var request = WebRequest.Post(Address, Encoding.UTF8.GetBytes(batch));
        request.Headers["Content-Type"] = "application/json";
        request.Timeout = TimeOut;
        // An invalid reply is logged, and the log is sent to the same server. Without a limit, a long reply would be sent back as a whole.
        request.MaxBytes = LongestReply;
        yield return request.Send();
        sendingCount--;
        if (IsUploadAccepted(request)) failDeadline = null;
        else if (retries.Count < MaxRetryCount) retries.Enqueue(batch);
        else
        {
            failDeadline ??= Clock.Time + FailureTime;
            Log.Error("远程日志：已经超过最大失败存储容量");
        }
    }

    static bool IsUploadAccepted(WebRequest request)
    {
        if (request.Error is not (WebError.None or WebError.Status))
        {
            Log.Error("远程日志：发送失败Error:" + request.ErrorText);
            return false;
        }
        if (PlainJson.TryRead<LogReply>(request.Text, out var reply)) return reply.IsAccepted;
        Log.Error("远程日志：解析回执错误：" + request.Text);
        return false;
    }

    void CheckFailureMode()
    {
        if (failDeadline == null || Clock.Time <= failDeadline) return;
        Log.Warning("远程日志:发送消息失败次数过多，停止远程日志模块");
        state = State.Stopped;
    }
}
