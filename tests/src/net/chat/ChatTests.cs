/*
 * Checks the chat client against a local server: what it sends, what reaches the callback and what
 * is only logged. The tests ask through a chat made by AIMgr and step the game until an answer or
 * a log line is there. The settings are environment variables of the whole process, so the
 * constructor sets them before the chat is created, and Dispose removes them.
 */
using Serving;

namespace Tests.Net.Chat;

public sealed class ChatTests : ServedGame
{
    readonly List<string> answers = [];
    readonly AIChat chat;

    public ChatTests()
    {
        Set(server.Address, "talker", GameServer.ChatKey);
        chat = AIMgr.Instance.CreateAIChat();
    }

    public override void Dispose()
    {
        // Null deletes a variable. Otherwise later code in this process would find the address of
        // a server that has stopped.
        Set(null, null, null);
        base.Dispose();
    }

    static void Set(string? host, string? deployment, string? key)
    {
        Environment.SetEnvironmentVariable("TOY_BATTLES_CHAT_HOST", host);
        Environment.SetEnvironmentVariable("TOY_BATTLES_CHAT_DEPLOYMENT", deployment);
        Environment.SetEnvironmentVariable("TOY_BATTLES_CHAT_KEY", key);
    }

    [Fact]
    public void The_callback_of_a_question_can_ask_the_next_one()
    {
        using var log = new LogLines();
        chat.Ask("Who is \"there\"?", answer =>
        {
            answers.Add(answer);
            chat.Ask("塔", answers.Add);
        });
        WaitUntil(() => answers.Count == 2);
        Assert.Equal(["Who is \"there\"?", "塔"], answers);
        // The second request holds just its own question, not the conversation before it.
        Assert.Equal("""POST /openai/deployments/talker/chat/completions {"messages":[{"role":"user","content":"塔"}]}""", server.Requests[^1]);
        Assert.DoesNotContain(log.All, line => line.Contains(GameServer.ChatKey));
    }

    [Theory]
    [InlineData(Fault.HttpError, "<color=#FF0500>[AI:]错误[500 InternalServerError]</color>")]
    [InlineData(Fault.Nonsense, null)]
    [InlineData(Fault.NoData, null)]
    public void Failures_reach_the_callback_and_invalid_replies_are_only_logged(Fault fault, string? told)
    {
        using var log = new LogLines();
        // The fault hits one request, so the second question shows that the chat still works.
        server.InjectFault("/", fault, 1);
        chat.Ask("?", answers.Add);
        // Waits for the log, because two of the three cases give no answer.
        WaitUntil(() => log.Count > 0);
        chat.Ask("again", answers.Add);
        WaitUntil(() => answers.Contains("again"));
        Assert.Equal(told == null ? ["again"] : [told, "again"], answers);
        Assert.Contains("解析服务器数据错误", Assert.Single(log));
    }

    [Fact]
    public void Missing_settings_give_an_error_and_a_closed_chat_makes_no_callbacks()
    {
        Set(null, null, null);
        chat.Ask("?", answers.Add);
        WaitUntil(() => answers.Count > 0);
        Assert.StartsWith("<color=#FF0500>[AI:]错误[", Assert.Single(answers));
        Assert.Empty(server.Requests);

        Set(server.Address, "talker", GameServer.ChatKey);
        chat.Ask("?", answers.Add);
        // The question is still open here. The 30 frames give a late reply the time to arrive, and
        // the single answer left is the error from above.
        AIMgr.Instance.CloseChat(chat);
        game.Step(30);
        Assert.Single(answers);
    }

    [Fact]
    public void A_second_chat_manager_destroys_itself()
    {
        var first = AIMgr.Instance;
        var second = new SceneObject(nameof(AIMgr)).Add<AIMgr>();
        game.Step();
        Assert.False(second.IsAlive);
        Assert.Same(first, AIMgr.Instance);
    }
}
