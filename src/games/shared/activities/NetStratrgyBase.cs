namespace CommonGameModule;

/// <summary>A reply of the game servers that can convert itself to the data type of the client.</summary>
[KnownOutside("For games with timed activities.")]
public interface INetData<out T>
{
    T ClientData();
}

/// <summary>Base class of strategies that load data, for example from a file or from the game servers.</summary>
public abstract class NetStratrgyBase
{
    /// <summary>
    /// Parses a server's reply and passes its data to the action. If the reply is invalid or reports an error, logs that and doesn't call the action.
    /// </summary>
    [KnownOutside] public virtual void NetReposnse<TSeriver, TClient>(string text, Action<TClient>? action)
        where TSeriver : IResponseData, INetData<TClient> where TClient : new()
    {
        if (!PlainJson.TryRead<TSeriver>(text, out var reply)) CLog.Error($"{typeof(TSeriver).Name}无法读取");
        else if (reply.code != 0) CLog.Error("LoginNetAction错误" + reply.code);
        else action?.Invoke(reply.ClientData());
    }
}

/// <summary>Holds the current strategy, which can be replaced at runtime.</summary>
public sealed class StrategyContext<T> where T : NetStratrgyBase
{
    public T? strategy;
}
