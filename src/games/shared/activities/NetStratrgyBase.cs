namespace CommonGameModule;

/// <summary>A reply of the game servers that knows what the client makes of it.</summary>
[KnownOutside("For games with timed activities.")]
public interface INetData<out T>
{
    T ClientData();
}

/// <summary>A way to get something, often from the game servers.</summary>
public abstract class NetStratrgyBase
{
    /// <summary>Hands on what a reply says, unless it is an error.</summary>
    [KnownOutside] public virtual void NetReposnse<TSeriver, TClient>(string text, Action<TClient>? action)
        where TSeriver : IResponseData, INetData<TClient> where TClient : new()
    {
        if (!PlainJson.TryRead<TSeriver>(text, out var reply)) CLog.Error($"{typeof(TSeriver).Name}无法读取");
        else if (reply.code != 0) CLog.Error("LoginNetAction错误" + reply.code);
        else action?.Invoke(reply.ClientData());
    }
}

/// <summary>Whoever owns it changes his way by another strategy.</summary>
public sealed class StrategyContext<T> where T : NetStratrgyBase
{
    public T? strategy;
}
