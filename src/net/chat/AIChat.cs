using System.Text;

namespace GameFramework;

/// <summary>Sends questions to an AI assistant. Each question is independent of the previous ones. Created by <see cref="AIMgr.CreateAIChat"/>.</summary>
[KnownOutside]
public sealed class AIChat : IDisposable
{
    const string User = "user", Key = "api-key";
    /// <summary>Timeout of a request in seconds. It is long, because an assistant may need much time for its answer.</summary>
    const float LongestWait = 60;

    readonly Dictionary<int, AIChatRequest> requests = [];
    readonly List<int> finishedIds = [];
    int lastId;

    internal AIChat() { }

    /// <summary>Sends a question. The callback receives the answer in a later frame or, if the request failed, the error as red rich text.</summary>
    public void Ask(string question, Action<string>? callback)
    {
        var address = AIChatSettings.Url;
        if (address.Length == 0) CLog.Warning("AI:没有设置聊天服务的地址");
        var body = new AIPostData { messages = { new() { role = User, content = question } } };
        var request = WebRequest.Post(address, Encoding.UTF8.GetBytes(PlainJson.ConvertToJson(body)));
        request.Headers["Content-Type"] = "application/json";
        request.Headers[Key] = AIChatSettings.Key;
        request.Timeout = LongestWait;
        requests.Add(++lastId, new(request.Send(), callback));
    }

    /// <summary>Handles finished requests. Works on a copy of the IDs, because callbacks may send further questions or close the chat.</summary>
    internal void Poll()
    {
        if (requests.Count == 0) return;
        foreach (var id in requests.Keys.ToArray())
        {
            if (!requests.TryGetValue(id, out var request) || request.Check() == AIChatRequest.Running) continue;
            finishedIds.Add(id);
            request.CallBack();
        }
        foreach (var id in finishedIds)
            if (requests.Remove(id, out var request)) request.Dispose();
        finishedIds.Clear();
    }

    public void Dispose()
    {
        foreach (var request in requests.Values) request.Dispose();
        requests.Clear();
    }
}
