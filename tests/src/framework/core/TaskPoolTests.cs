/*
 * Checks how TaskPool orders tasks and hands them to agents, by calling Update directly without a
 * game. Each Errand carries the answer that Runner.Start will return, so a test decides in Add
 * whether a task runs, waits or fails. Runner writes the names of the tasks it is offered to
 * calls, which shows the order of the attempts.
 */
using GameFramework;

namespace Tests.Framework.Core;

public class TaskPoolTests
{
    readonly TaskPool<Errand> pool = new();
    readonly List<string> calls = [];

    sealed class Errand : TaskBase
    {
        public string Name = "";
        /// <summary>
        /// With CanResume the agent stays busy with the task until Done is set.
        /// </summary>
        public StartTaskStatus Answer = StartTaskStatus.CanResume;
        public override string Description => Name;
    }

    sealed class Runner(List<string> calls) : ITaskAgent<Errand>
    {
        public float FreeWaitTimes { get; set; }
        public Errand? Task { get; private set; }
        public void Initialize() { }
        public void Update(float elapse, float realElapse) { }
        public void Reset() => Task = null;
        public void Shutdown() => calls.Add("agent gone");

        public StartTaskStatus Start(Errand task)
        {
            Task = task;
            calls.Add(task.Name);
            return task.Answer;
        }
    }

    Errand Add(string name, int priority, StartTaskStatus answer = StartTaskStatus.CanResume)
    {
        var errand = new Errand { Name = name, Answer = answer };
        // The serial ID is the number of tasks present plus one. It counts 1, 2, 3 only as long as
        // tasks are added before the first update, and the tests rely on these numbers.
        errand.Initialize(pool.WaitingTaskCount + pool.WorkingAgentCount + 1, priority, null);
        pool.AddTask(errand);
        return errand;
    }

    [Fact]
    public void Tasks_start_by_priority_as_soon_as_an_agent_is_free()
    {
        pool.AddAgent(new Runner(calls));
        Add("low", 0);
        var first = Add("first", 5);
        Add("second", 5);
        Add("middle", 1);
        // Tasks of equal priority keep the order in which they were added.
        Assert.Equal(["first", "second", "middle", "low"], pool.GetAllTaskInfos().Select(info => info.Description));

        pool.Update(0.1f, 0.1f);
        // ID 1 is "low". With priority 9 it passes the waiting tasks, but "first" is already
        // running and isn't interrupted.
        pool.ChangeTaskPriority(1, 9);
        Assert.Equal(["first", "low", "second", "middle"], pool.GetAllTaskInfos().Select(info => info.Description));
        first.Done = true;
        // One update both releases the finished task and starts the next one on the same agent.
        pool.Update(0.1f, 0.1f);
        Assert.Equal(["first", "low"], calls);
        // The pool clears a task when it releases it, so its ID is 0 afterwards.
        Assert.Equal(0, first.SerialId);
    }

    [Fact]
    public void A_waiting_task_does_not_block_others_and_failed_tasks_are_removed()
    {
        pool.AddAgent(new Runner(calls));
        var patient = Add("patient", 3, StartTaskStatus.HasToWait);
        Add("broken", 2, StartTaskStatus.UnknownError);
        Add("works", 1);
        pool.Update(0.1f, 0.1f);
        Assert.Equal(["patient", "broken", "works"], calls);
        // Only "patient" still waits: "broken" was removed and "works" occupies the agent.
        Assert.Equal(1, pool.WaitingTaskCount);
        Assert.True(pool.HaveDownTask(patient.SerialId));
        // Removes "works", the third task, while it is running, which frees its agent.
        Assert.True(pool.RemoveTask(3));
        Assert.Equal((1, 0), (pool.FreeAgentCount, pool.WorkingAgentCount));
    }

    [Fact]
    public void An_idle_agent_is_shut_down_after_five_minutes_without_pauses()
    {
        pool.AddAgent(new Runner(calls));
        pool.Paused = true;
        // These 1000 seconds pass during a pause and don't count. Then 299 seconds are too few,
        // and one more reaches the limit of 300.
        pool.Update(1000, 1000);
        pool.Paused = false;
        pool.Update(299, 299);
        Assert.Equal(1, pool.TotalAgentCount);
        pool.Update(1, 1);
        Assert.Equal(0, pool.TotalAgentCount);
        Assert.Equal(["agent gone"], calls);
    }
}
