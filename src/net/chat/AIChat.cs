using System.Text;

namespace GameFramework;

/// <summary>Asks an assistant, each question by itself. Comes from <see cref="AIMgr.CreateAIChat"/>.</summary>
[KnownOutside]
public sealed class AIChat : IDisposable
{
    const string User = "user", Key = "api-key";
    /// <summary>Seconds. An assistant may think for long.</summary>
    const float LongestWait = 60;

    readonly Dictionary<int, AIChatRequest> requests = [];
    readonly List<int> finishedIds = [];
    int lastId;

    internal AIChat() { }

    /// <summary>The callback takes the answer in a later frame, or what went wrong as a red text.</summary>
    public void Ask(string question, Action<string>? callback)
    {
        var address = AIChatSettings.Url;
        if (address.Length == 0) CLog.Warning("AI:没有设置聊天服务的地址");
        var body = new AIPostData { messages = { new() { role = User, content = question } } };
        var request = WebRequest.Post(address, Encoding.UTF8.GetBytes(PlainJson.Write(body)));
        request.Headers["Content-Type"] = "application/json";
        request.Headers[Key] = AIChatSettings.Key;
        request.Timeout = LongestWait;
        requests.Add(++lastId, new(request.Send(), callback));
    }

    /// <summary>Callbacks may ask on, or close the chat.</summary>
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
