/*
 * Checks the order of callbacks in state machines of FsmManager, and the procedures that run on
 * them. States derived from Told write each callback to one shared list, so a test compares the
 * whole course of a machine with a list of expected entries. Move lets a test, or a state that is
 * being left, request a change from outside the usual update. Dispose shuts the manager down
 * before the game ends.
 */
using GameFramework;

namespace Tests.Framework.Core;

public sealed class StateMachineTests : IDisposable
{
    /// <summary>
    /// Static because the nested state classes have no reference to the test. The constructor
    /// clears it, as it outlives the instance; xUnit runs the tests of one class one after the
    /// other, so they don't mix their entries.
    /// </summary>
    static readonly List<string> calls = [];

    readonly HeadlessGame game = new(new());
    readonly FsmManager manager = new();

    public StateMachineTests() => calls.Clear();

    public void Dispose()
    {
        manager.Shutdown();
        game.Dispose();
    }

    sealed class Guard;

    abstract class Told : FsmState<Guard>
    {
        public override void OnInit(IFsm<Guard> fsm) => calls.Add(GetType().Name + " init");
        public override void OnEnter(IFsm<Guard> fsm) => calls.Add(GetType().Name + " enter");
        /// <summary>
        /// Tells the two reasons for leaving apart: "end" when the machine is destroyed, "leave"
        /// when another state follows.
        /// </summary>
        public override void OnLeave(IFsm<Guard> fsm, bool isShutdown) => calls.Add(GetType().Name + (isShutdown ? " end" : " leave"));
        public void Move<T>(IFsm<Guard> fsm) where T : FsmState<Guard> => ChangeState<T>(fsm);
    }

    sealed class Idle : Told;

    sealed class Alarm : Told
    {
        /// <summary>
        /// Doesn't call the base method, which is why the expected lists hold no "Alarm init".
        /// </summary>
        public override void OnInit(IFsm<Guard> fsm)
        {
            SubscribeEvent(7, OnAlarm);
            SubscribeEvent(7, (_, _, _) => calls.Add("also heard"));
        }

        void OnAlarm(IFsm<Guard> fsm, object? sender, object? userData)
        {
            calls.Add("heard " + userData);
            // Removes itself while the event is being delivered. The second handler must still
            // hear this event, and the next event reaches only the second one.
            UnsubscribeEvent(7, OnAlarm);
        }
    }

    [Fact]
    public void States_change_in_order_and_measure_their_time()
    {
        var fsm = manager.CreateFsm(new Guard(), new Idle(), new Alarm());
        fsm.Start<Idle>();
        manager.Update(0.016f, 1);
        manager.Update(0.02f, 1);
        // Only the first argument of Update counts: 0.016 + 0.02 = 0.036, whereas the real time
        // would give 2.
        Assert.Equal(0.036f, fsm.CurrentStateTime, 4);

        fsm.GetState<Idle>()!.Move<Alarm>(fsm);
        fsm.FireEvent(this, 7, "steps");
        fsm.FireEvent(this, 7);
        // The time starts again with the new state, and no update has followed the change.
        Assert.Equal(0, fsm.CurrentStateTime);
        Assert.True(manager.DestroyFsm(fsm));
        // The machine is already gone, so a second attempt returns false instead of throwing.
        Assert.False(manager.DestroyFsm<Guard>());
        Assert.True(fsm is { IsDestroyed: true, FsmStateCount: 0, CurrentState: null });
        Assert.Equal(["Idle init", "Idle enter", "Idle leave", "Alarm enter", "heard steps", "also heard", "also heard", "Alarm end"], calls);
    }

    sealed class Leaving(FsmManager manager) : Told
    {
        public override void OnLeave(IFsm<Guard> fsm, bool isShutdown)
        {
            base.OnLeave(fsm, isShutdown);
            // Runs inside the outer DestroyFsm. If this inner call left the state again, the two
            // would call each other without end; the single "Leaving end" proves that they don't.
            manager.DestroyFsm(fsm);
        }
    }

    [Fact]
    public void A_state_machine_can_be_destroyed_again_while_it_is_being_destroyed()
    {
        var fsm = manager.CreateFsm(new Guard(), new Leaving(manager));
        fsm.Start<Leaving>();
        Assert.True(manager.DestroyFsm(fsm));
        Assert.Equal(["Leaving init", "Leaving enter", "Leaving end"], calls);
        Assert.Equal(0, manager.Count);
    }

    sealed class Restless : Told
    {
        public override void OnLeave(IFsm<Guard> fsm, bool isShutdown)
        {
            base.OnLeave(fsm, isShutdown);
            // Asks for Alarm whenever this state is left, also when the machine is being
            // destroyed.
            Move<Alarm>(fsm);
        }
    }

    [Fact]
    public void A_state_can_request_another_target_while_it_is_being_left()
    {
        var fsm = manager.CreateFsm(new Guard(), new Restless(), new Idle(), new Alarm());
        fsm.Start<Restless>();
        // Move asks for Idle, but OnLeave then asks for Alarm. The later request wins, and Idle is
        // never entered.
        fsm.GetState<Restless>()!.Move<Idle>(fsm);
        Assert.IsType<Alarm>(fsm.CurrentState);
        fsm.GetState<Alarm>()!.Move<Restless>(fsm);
        // Restless is current again, so its OnLeave requests Alarm once more. During destruction
        // this has no effect: "Restless end" stays the last entry.
        manager.DestroyFsm(fsm);
        Assert.Equal(["Restless leave", "Alarm enter", "Alarm leave", "Restless enter", "Restless end"], calls[^5..]);
    }

    [Fact]
    public void Incorrect_calls_throw_with_the_name_of_the_state_machine()
    {
        var owner = typeof(Guard).FullName;
        Assert.Equal($"FSM '{owner}.a' state '{typeof(Idle).FullName}' is already exist.",
            Assert.Throws<GameFrameworkException>(() => manager.CreateFsm("a", new Guard(), new Idle(), new Idle())).Message);
        // The failed creation must leave nothing behind, otherwise the name "a" would be taken for
        // the next call.
        Assert.Equal(0, manager.Count);

        var fsm = manager.CreateFsm("a", new Guard(), new Idle());
        Assert.Equal($"Already exist FSM '{owner}.a'.", Assert.Throws<GameFrameworkException>(() => manager.CreateFsm("a", new Guard(), new Idle())).Message);
        // The machine exists but hasn't been started, so there is no current state that could
        // receive the event.
        Assert.Equal("Current state is invalid.", Assert.Throws<GameFrameworkException>(() => fsm.FireEvent(this, 1)).Message);
        Assert.Equal($"FSM '{owner}.a' can not start state '{typeof(Alarm).FullName}' which is not exist.",
            Assert.Throws<GameFrameworkException>(fsm.Start<Alarm>).Message);
        fsm.Start<Idle>();
        Assert.Equal("FSM is running, can not start again.", Assert.Throws<GameFrameworkException>(fsm.Start<Idle>).Message);
        Assert.Equal("Data name is invalid.", Assert.Throws<GameFrameworkException>(() => fsm.HasData("")).Message);
    }

    sealed class Load : ProcedureBase
    {
        /// <summary>
        /// Leaves at the first update, so a single update is enough to see that the procedure was
        /// driven.
        /// </summary>
        public override void OnUpdate(IFsm<IProcedureManager> fsm, float elapse, float realElapse) => ChangeState<Play>(fsm);
    }

    sealed class Play : ProcedureBase;

    [Fact]
    public void Procedures_are_updated_by_the_state_machine_manager()
    {
        var procedures = GameFrameEntry.GetModule<ProcedureManager>();
        GameFrameEntry.Initialize(procedures);
        Assert.Equal("You must initialize procedure first.", Assert.Throws<GameFrameworkException>(() => procedures.CurrentProcedure).Message);

        procedures.Register(new Load(), new Play());
        // After Register the property returns null until a procedure starts; before Register it
        // throws.
        Assert.Null(procedures.CurrentProcedure);
        procedures.StartProcedure<Load>();
        // Updates the FsmManager module and not the procedure manager, which shows that the
        // procedures live in a machine of that module. The manager field of this class isn't
        // involved.
        GameFrameEntry.GetModule<FsmManager>().Update(0.1f, 0.1f);
        Assert.IsType<Play>(procedures.CurrentProcedure);
        // Dispose only shuts down the manager field, so the modules in GameFrameEntry have to be
        // ended here.
        GameFrameEntry.Shutdown();
    }
}
