/*
 * Compares an update of the FsmManager with a bare loop over the same counters. Each walker owns
 * one machine, whose two states count its frames and hand over to each other at multiples of 30,
 * so the measured time contains state changes as well as plain updates.
 */
namespace Bench;

/// <summary>Benchmark for state machines: a hundred of them, which alternate between two states.</summary>
static class StateMachines
{
    const int Count = 100, FramesPerState = 30;
    const float FrameTime = 1 / 60f;

    sealed class Walker
    {
        public int Frames;
    }

    sealed class There : FsmState<Walker>
    {
        public override void OnUpdate(IFsm<Walker> fsm, float elapse, float realElapse)
        {
            if (++fsm.Owner.Frames % FramesPerState == 0) ChangeState<Back>(fsm);
        }
    }

    sealed class Back : FsmState<Walker>
    {
        public override void OnUpdate(IFsm<Walker> fsm, float elapse, float realElapse)
        {
            if (++fsm.Owner.Frames % FramesPerState == 0) ChangeState<There>(fsm);
        }
    }

    public static FrameworkBenchmark.Module Create()
    {
        var module = GameFrameEntry.GetModule<FsmManager>();
        GameFrameEntry.Initialize(module);
        var walkers = new Walker[Count];
        // Different start values spread the changes: walkers 29, 59 and 89 switch in the first
        // update and 28, 58 and 88 in the next, instead of all hundred at once.
        for (var i = 0; i < Count; i++) module.CreateFsm("walker" + i, walkers[i] = new() { Frames = i }, new There(), new Back()).Start<There>();
        return new($"{Count} state machines", () => module.Update(FrameTime, FrameTime), () =>
        {
            foreach (var walker in walkers) walker.Frames++;
        });
    }
}
