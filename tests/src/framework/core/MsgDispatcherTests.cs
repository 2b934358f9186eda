/*
 * Checks the static message dispatcher and the typed reading of message arguments. The handlers A
 * and B write their letter and the number of arguments into the list heard, so one comparison
 * shows which handlers ran, in which order and with what. The listeners outlive a test object, so
 * Dispose clears them; otherwise handlers of one test would still hear the messages of the next.
 */
namespace Tests.Framework.Core;

public class MsgDispatcherTests : IDisposable
{
    readonly List<string> heard = [];

    public void Dispose() => MsgDispatcher.ClearEvent();

    /// <summary>
    /// A message sent without arguments arrives as null and not as an empty array: the entry is
    /// then "A" and not "A0".
    /// </summary>
    void A(object?[]? args) => heard.Add("A" + args?.Length);
    void B(object?[]? args) => heard.Add("B" + args?.Length);

    [Fact]
    public void Handlers_run_in_order_and_are_removed_one_by_one()
    {
        MsgDispatcher.AddEventListener("news", A);
        MsgDispatcher.AddEventListener("news", B);
        MsgDispatcher.AddEventListener("news", A);
        MsgDispatcher.SendMessage("news", 1, 2);
        // Of the listeners A, B, A this takes away the last one, since the next message is heard
        // as A, B and not as B, A.
        MsgDispatcher.RemoveEventListener("news", A);
        MsgDispatcher.SendMessage("news");
        Assert.Equal(["A2", "B2", "A2", "A", "B"], heard);

        MsgDispatcher.RemoveEventListener("news", A);
        MsgDispatcher.RemoveEventListener("news", B);
        Assert.False(MsgDispatcher.HasEventListener("news"));
    }

    [Fact]
    public void Handlers_changed_during_a_message_take_effect_with_the_next_one()
    {
        MsgDispatcher.AddEventListener("news", Swap);
        MsgDispatcher.AddEventListener("news", A);
        MsgDispatcher.SendMessage("news");
        MsgDispatcher.SendMessage("news");
        Assert.Equal(["A", "B"], heard);

        // Swap runs first and removes A, yet A still hears the first message and B does not. Only
        // the second message reaches the new list, which is B alone.
        void Swap(object?[]? args)
        {
            MsgDispatcher.RemoveEventListener("news", Swap);
            MsgDispatcher.RemoveEventListener("news", A);
            MsgDispatcher.AddEventListener("news", B);
        }
    }

    [Fact]
    public void A_key_message_appends_its_name_and_does_not_change_the_senders_array()
    {
        object?[]? got = null;
        object?[] sent = [1, 2];
        MsgDispatcher.AddEventListener("kills", args => got = args);
        MsgDispatcher.SendMessageGetKey("kills", sent);
        Assert.Equal([1, 2, "kills"], got!);
        Assert.Equal(2, sent.Length);
        MsgDispatcher.SendMessageGetKey("kills");
        Assert.Equal(["kills"], got!);
    }

    [Fact]
    public void Arguments_that_do_not_fit_are_logged_with_their_handler()
    {
        using var log = new LogLines();
        object?[] args = [7, "seven", null];
        Assert.True(args.TryRead(out int number, out string? word));
        Assert.Equal((7, "seven"), (number, word));
        Assert.True(args.TryReadIfPresent(out number));
        // A missing array is no error for TryReadIfPresent: it returns false and logs nothing,
        // whereas TryRead logs "missing" for the same input below.
        Assert.False(((object?[]?)null).TryReadIfPresent(out bool _));
        Assert.Empty(log);

        Assert.False(args.TryRead(out bool _));
        Assert.False(args.TryReadIfPresent(out bool _));
        // Index 2 holds null and index 3 is past the end, which gives two different texts: "is
        // null" and "is missing".
        Assert.False(args.TryRead(out string? _, 2));
        Assert.False(args.TryRead(out int _, 3));
        Assert.False(((object?[]?)null).TryRead(out int _));
        Assert.Equal(["Boolean, but is Int32", "Boolean, but is Int32", "String, but is null", "Int32, but is missing", "Int32, but is missing"],
            log.Select(static line => line.Split("should be ")[1]));
        const string here = $"{nameof(MsgDispatcherTests)}.{nameof(Arguments_that_do_not_fit_are_logged_with_their_handler)}";
        Assert.All(log, static line => Assert.Contains(here, line));
    }
}
