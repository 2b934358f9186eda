/*
 * Checks the order in which GameFrameEntry starts, updates and shuts down modules, and when it
 * creates or refuses them. The Recorder modules write their calls with their priority into one
 * static list, which the test class clears before each test. They are declared in a namespace
 * under GameFramework, unlike Outsider, which must be refused.
 */
using GameFramework.Tested;

namespace GameFramework.Tested
{
    abstract class Recorder(int priority) : GameFrameModule
    {
        public static readonly List<string> Calls = [];
        public override int Priority => priority;
        /// <summary>
        /// FinishInit reports the module as ready; without it, shutdown skips the module.
        /// </summary>
        public override void Init(object?[] args) => FinishInit();
        public override void Start() => Calls.Add("start " + priority);
        public override void Update(float elapse, float realElapse) => Calls.Add("update " + priority);
        public override void Shutdown() => Calls.Add("shutdown " + priority);
    }

    sealed class Sixty() : Recorder(60);
    /// <summary>
    /// Shares its priority with Sixty to test ties. Their recorded calls look the same, so only the
    /// list of types tells their order.
    /// </summary>
    sealed class OtherSixty() : Recorder(60);
    sealed class HundredThirty() : Recorder(130);
    sealed class Twenty() : Recorder(20);
    /// <summary>
    /// Leaves out FinishInit, so it stays uninitialised even after Ready.
    /// </summary>
    sealed class Unready() : Recorder(30) { public override void Init(object?[] args) { } }
}

namespace Tests.Framework.Core
{
    public sealed class ModuleRegistryTests : IDisposable
    {
        readonly HeadlessGame game = new(new());

        /// <summary>
        /// The list is static and would otherwise carry calls over from an earlier test.
        /// </summary>
        public ModuleRegistryTests() => Recorder.Calls.Clear();
        public void Dispose() => game.Dispose();

        /// <summary>
        /// GetModule creates the module if needed, so the order of these calls is the order of
        /// creation.
        /// </summary>
        static void Ready<T>() where T : GameFrameModule => GameFrameEntry.Initialize(GameFrameEntry.GetModule<T>());

        [Fact]
        public void Modules_run_by_priority_then_creation_and_shut_down_in_reverse()
        {
            Ready<Sixty>();
            Ready<HundredThirty>();
            Ready<OtherSixty>();
            Ready<Twenty>();
            // Created as 60, 130, 60, 20: priority sorts them from high to low, and the equal ones
            // keep their order.
            Assert.Equal([typeof(HundredThirty), typeof(Sixty), typeof(OtherSixty), typeof(Twenty)], GameFrameEntry.GetAllModule().Select(m => m.GetType()));

            // Before Start, an update must not reach any module.
            GameFrameEntry.Update(1, 1);
            Assert.Empty(Recorder.Calls);
            GameFrameEntry.Start();
            GameFrameEntry.Update(1, 1);
            GameFrameEntry.Shutdown();
            Assert.Equal([
                "start 130", "start 60", "start 60", "start 20", "update 130", "update 60", "update 60", "update 20",
                "shutdown 20", "shutdown 60", "shutdown 60", "shutdown 130"], Recorder.Calls);
            Assert.Empty(GameFrameEntry.GetAllModule());
        }

        [Fact]
        public void A_module_that_was_never_initialised_is_not_shut_down()
        {
            using var log = new LogLines();
            Ready<Unready>();
            Ready<Twenty>();
            GameFrameEntry.Shutdown();
            Assert.Equal(["shutdown 20"], Recorder.Calls);
            // The skipped module is reported once, and the ready one is still shut down.
            Assert.Single(log, "Unready模块没有初始化，不进行Shutdown操作");
        }

        [Fact]
        public void A_module_is_created_once_and_on_first_use()
        {
            // HaveModule only looks a module up, so it gives null until GetModule has created it.
            Assert.Null(GameFrameEntry.HaveModule<Twenty>());
            var module = GameFrameEntry.GetModule<Twenty>();
            Assert.Same(module, GameFrameEntry.GetModule<Twenty>());
            Assert.Same(module, GameFrameEntry.HaveModule<Twenty>());
            GameFrameEntry.ShutdownModule<Twenty>();
            Assert.Null(GameFrameEntry.HaveModule<Twenty>());
        }

        sealed class Outsider : GameFrameModule
        {
            public override void Init(object?[] args) { }
            public override void Start() { }
            public override void Update(float elapse, float realElapse) { }
            public override void Shutdown() { }
        }

        [Fact]
        public void A_module_outside_the_framework_is_rejected()
        {
            // Throws accepts exactly this type and no derived exception.
            var failure = Assert.Throws<Exception>(() => GameFrameEntry.GetModule<Outsider>());
            Assert.StartsWith("You must get a Game Framework module, but '", failure.Message);
            // The refused module must not be left in the registry.
            Assert.Empty(GameFrameEntry.GetAllModule());
        }
    }
}
