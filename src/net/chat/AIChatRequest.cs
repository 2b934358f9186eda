namespace GameFramework;

/// <summary>A question that was sent to the AI assistant and not answered yet.</summary>
sealed class AIChatRequest(WebRequest m_webRequest, Action<string>? m_callBack) : IDisposable
{
    public const int Running = 0, Done = 1, Failed = 2;

    string? m_responseText;

    /// <summary>Returns <see cref="Running"/>, <see cref="Done"/> or <see cref="Failed"/>. Passes the error of a failed request to the callback.</summary>
    public int Check()
    {
        if (!m_webRequest.IsDone) return Running;
        if (m_webRequest.Error != WebError.None)
        {
            SafeCall.Run(m_callBack, $"<color=#FF0500>[AI:]错误[{m_webRequest.ErrorText}]</color>");
            return Failed;
        }
        m_responseText = m_webRequest.Text;
        return Done;
    }

    /// <summary>Passes the answer to the callback. After a failure, only logs that there is no reply.</summary>
    public void CallBack()
    {
        if (PlainJson.TryRead<AIRespondData>(m_responseText, out var reply) && reply.choices is [{ message.content: { } answer }, ..])
            SafeCall.Run(m_callBack, answer);
        else Log.Warning("解析服务器数据错误：" + (m_responseText == null ? "没有回复" : "回复中没有答案"));
    }

    public void Dispose()
    {
        m_callBack = null;
        m_webRequest.Abort();
    }
}
