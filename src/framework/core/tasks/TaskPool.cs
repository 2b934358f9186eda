namespace GameFramework;

/// <summary>Assigns waiting tasks to a limited number of agents, highest priority first. Shuts down agents that are idle for 5 minutes.</summary>
public sealed partial class TaskPool<T> where T : TaskBase
{
    const float LongestIdleTime = 300;

    readonly GameFrameworkLinkedList<ITaskAgent<T>> free = new(), working = new();
    readonly GameFrameworkLinkedList<T> waiting = new();
    /// <summary>
    /// The task that an agent is starting at the moment, or null. It is still in the queue, so if a callback removes it now,
    /// <see cref="isStartRemoved"/> is set and the task is removed right after its start.
    /// </summary>
    T? starting;
    bool isStartRemoved;

    public bool Paused { get; set; }
    /// <summary>The maximum number of agents. The pool doesn't enforce it: its owner must check it before adding agents.</summary>
    public int Capacity { get; set; } = 20;
    public int FreeAgentCount => free.Count;
    public int TotalAgentCount => free.Count + working.Count;

    public void AddAgent(ITaskAgent<T> agent)
    {
        if (agent == null) throw new GameFrameworkException("Task agent is invalid.");
        agent.Initialize();
        free.AddLast(agent);
    }

    public void AddTask(T task)
    {
        var before = waiting.Last;
        while (before != null && before.Value.Priority < task.Priority) before = before.Previous;
        if (before != null) waiting.AddAfter(before, task);
        else waiting.AddFirst(task);
    }

    public void Update(float elapse, float realElapse)
    {
        if (Paused) return;
        UpdateWorkingAgents(elapse, realElapse);
        StartWaitingTasks();
        ShutDownLongIdleAgents(elapse);
    }

    void UpdateWorkingAgents(float elapse, float realElapse)
    {
        for (var node = working.First; node != null;)
        {
            if (!node.Value.Task!.Done)
            {
                node.Value.Update(elapse, realElapse);
                node = node.Next;
                continue;
            }
            var next = node.Next;
            EndTask(node);
            node = next;
        }
    }

    void StartWaitingTasks()
    {
        for (var node = waiting.First; node != null && free.Count > 0;)
        {
            var task = node.Value;
            var agent = free.First!.Value;
            free.RemoveFirst();
            var agentNode = working.AddLast(agent);
            var status = Start(agent, task);
            var next = node.Next;
            if (status != StartTaskStatus.CanResume) ReleaseAgent(agentNode);
            if (status != StartTaskStatus.HasToWait) waiting.Remove(node);
            if (status is StartTaskStatus.Done or StartTaskStatus.UnknownError) task.Clear();
            node = next;
        }
    }

    StartTaskStatus Start(ITaskAgent<T> agent, T task)
    {
        (starting, isStartRemoved) = (task, false);
        try
        {
            var status = agent.Start(task);
            return isStartRemoved ? StartTaskStatus.Done : status;
        }
        finally { starting = null; }
    }

    void ShutDownLongIdleAgents(float elapse)
    {
        for (var node = free.First; node != null;)
        {
            var (agent, next) = (node.Value, node.Next);
            agent.FreeWaitTimes += elapse;
            if (agent.FreeWaitTimes >= LongestIdleTime)
            {
                agent.Shutdown();
                free.Remove(node);
            }
            node = next;
        }
    }

    void EndTask(LinkedListNode<ITaskAgent<T>> node)
    {
        var task = node.Value.Task!;
        ReleaseAgent(node);
        task.Clear();
    }

    void ReleaseAgent(LinkedListNode<ITaskAgent<T>> node)
    {
        var agent = node.Value;
        agent.Reset();
        agent.FreeWaitTimes = 0;
        free.AddLast(agent);
        working.Remove(node);
    }

    public bool HaveDownTask(int serialId) =>
        working.Any(agent => agent.Task!.SerialId == serialId) || waiting.Any(task => task.SerialId == serialId);
}
