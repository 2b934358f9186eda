/*
 * Checks how KVNSDKManager deals with its host: the back key, repeated initialisation, start
 * requests from the platform and the hidden test mode. Listen collects the names of dispatched
 * events in messages, while sdk.Calls shows what went to the native side. MiniGameBuild and
 * KS_ISDK work together to make the program believe it runs on a mini-game platform.
 */
using System.Numerics;

namespace Tests.Sdk.Bridge
{
    public sealed class HostTests : BridgeGame
    {
        readonly List<string> messages = [];

        void Listen(params string[] names)
        {
            foreach (var name in names) MsgDispatcher.AddEventListener(name, _ => messages.Add(name));
        }

        [Fact]
        public void The_back_key_asks_whether_to_leave_unless_the_game_handles_it()
        {
            Listen(GlobalEventType.AndroidBackKey);
            game.Touch.PressAndReleaseKey(Key.Escape);
            game.Step(3);
            // From here on a press produces neither the event nor the dialog, so both lists below
            // hold just the entry of the first press.
            KVNSDKManager.Instance.IsIgnoreBackKey = true;
            game.Touch.PressAndReleaseKey(Key.Escape);
            game.Step(3);
            Assert.Equal([GlobalEventType.AndroidBackKey], messages);
            Assert.Equal(["showExitDialog()"], sdk.Calls);
        }

        [Fact]
        public void Initialising_again_adds_no_managers_but_restores_their_listeners()
        {
            var managers = KVNSDKManager.Instance.Object.Components.Count;
            // Both flags are set so that the assertion below can tell a real reset from values
            // that were false all along.
            KVNSDKManager.CloseAdsTips = AdsManager.Instance!.IsOpenAdsRepory = true;
            // This drops the managers' listeners while the managers themselves live on. The
            // initialisation has to register them again, or the error code 1019 sent below would
            // go unheard and IsLoginInvalid would stay false.
            MsgDispatcher.ClearEvent();
            KVNSDKManager.InitSDK();
            KVNSDKManager.InitSDK();
            Assert.Equal(managers, KVNSDKManager.Instance.Object.Components.Count);
            Assert.False(KVNSDKManager.CloseAdsTips || AdsManager.Instance.IsOpenAdsRepory);
            MsgDispatcher.SendMessage(GlobalEventType.HttpServerErrorCode, 1019, "replaced", 3);
            Assert.True(ILoginProcedure.IsLoginInvalid);
        }

        [Fact]
        public void The_platform_can_start_a_game_once_a_callback_is_set()
        {
            var started = new List<string>();
            // A request without a callback is dropped, not queued: "early" does not turn up once
            // the callback is set.
            Receive("showEngineGame", """{"gameName":"early"}""");
            KVNSDKManager.Instance.AdddStartGameAction(started.Add);
            Receive("showEngineGame", """{"gameName":"Rivo"}""");
            Assert.Equal(["Rivo"], started);
        }

        /// <summary>
        /// Heights near 0 or 1280 count as edges, and both edges may be mixed. In the second case
        /// five taps are at the edge, but the one at 600 interrupts them after four, so the count
        /// starts again and reaches only 1.
        /// </summary>
        [Theory]
        [InlineData("5 5 5 5 5", 1)]
        [InlineData("1270 1270 1270 1270 600 1270", 0)]
        [InlineData("5 1270 5 1270 5", 1)]
        [InlineData("5 5 5 5", 0)]
        public void Five_taps_at_the_edges_open_the_test_mode_of_mini_game_platforms(string taps, int opened)
        {
            Listen(GlobalEventType.AppChangeTestMode);
            Tap(taps);
            // Without the mini-game build the same taps have no effect.
            Assert.Empty(messages);

            using var platform = new MiniGameBuild();
            // The pause lets the earlier taps expire, so that they do not add to the new series.
            game.Step(70);
            Tap(taps);
            Assert.Equal(opened, messages.Count);

            // The same taps with 15 extra frames after each are too slow to count as a series, so
            // the number of events must not grow.
            game.Step(70);
            foreach (var tap in taps.Split(' '))
            {
                Tap(tap);
                game.Step(15);
            }
            Assert.Equal(opened, messages.Count);
        }

        void Tap(string heights)
        {
            foreach (var height in heights.Split(' ')) game.Tap(new Vector2(300, int.Parse(height)));
        }
    }

    /// <summary>Simulates a build for a mini-game platform while it exists, by adding this assembly to the games.</summary>
    sealed class MiniGameBuild : IDisposable
    {
        /// <summary>
        /// Must equal the name of the assembly that contains KS_ISDK, or the class is not found.
        /// </summary>
        const string Assembly = "Tests";

        public MiniGameBuild() => Utility.AssemblyUtility.GameAssemblies.Add(Assembly);
        /// <summary>
        /// The collection is static; an entry left behind would make later tests look like
        /// mini-game builds.
        /// </summary>
        public void Dispose() => Utility.AssemblyUtility.GameAssemblies.Remove(Assembly);
    }
}

namespace KSFunction
{
    /// <summary>An empty SDK. The program detects the mini-game platform by the name of this class.</summary>
    sealed class KS_ISDK : ISDK;
}
