/*
 * Lets callers inspect the pool, cancel or reorder tasks, and shut it down. A task is cancelled
 * according to where it is: in the queue, with a working agent, or just being started.
 */
namespace GameFramework;

// Members that only other games need.
public sealed partial class TaskPool<T>
{
    [KnownOutside] public int WorkingAgentCount => working.Count;
    [KnownOutside] public int WaitingTaskCount => waiting.Count;

    [KnownOutside] public bool RemoveTask(int serialId)
    {
        // The task is still queued while its agent's Start runs, so it is only marked here. Start
        // then reports Done, and the pool releases the agent, dequeues the task and clears it.
        if (starting?.SerialId == serialId) return isStartRemoved = true;
        for (var node = waiting.First; node != null; node = node.Next)
        {
            if (node.Value.SerialId != serialId) continue;
            var task = node.Value;
            waiting.Remove(node);
            task.Clear();
            return true;
        }
        for (var node = working.First; node != null; node = node.Next)
        {
            if (node.Value.Task!.SerialId != serialId) continue;
            EndTask(node);
            return true;
        }
        return false;
    }

    /// <summary>Changes a waiting task's priority, and with it the task's position in the queue. Does nothing if the task has started already.</summary>
    [KnownOutside] public void ChangeTaskPriority(int serialId, int priority)
    {
        var node = waiting.Last;
        while (node != null && node.Value.SerialId != serialId) node = node.Previous;
        if (node == null || node.Value.Priority == priority) return;
        // Must be read before Remove, which clears the node's value.
        var task = node.Value;
        waiting.Remove(node);
        task.Priority = priority;
        // Queues the task behind those of equal priority: with priorities 5, 3, 1, changing 1 to 3
        // leaves it last.
        AddTask(task);
    }

    [KnownOutside] public void RemoveAllTasks()
    {
        // The copy is needed because RemoveTask changes both lists.
        foreach (var task in waiting.Concat(working.Select(static agent => agent.Task!)).ToArray()) RemoveTask(task.SerialId);
    }

    [KnownOutside] public TaskInfo[] GetAllTaskInfos() =>
    [
        .. working.Select(agent => CreateTaskInfo(agent.Task!, agent.Task!.Done ? TaskStatus.Done : TaskStatus.Doing)),
        .. waiting.Select(task => CreateTaskInfo(task, TaskStatus.Todo)),
    ];

    static TaskInfo CreateTaskInfo(T task, TaskStatus status) => new(task.SerialId, task.Priority, status, task.Description);

    [KnownOutside] public void Shutdown()
    {
        // Must come first: ending a task moves its agent to the free list, which the loop then
        // shuts down.
        RemoveAllTasks();
        foreach (var agent in free) agent.Shutdown();
        free.Clear();
    }
}
