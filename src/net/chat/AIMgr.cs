namespace GameFramework;

/// <summary>Creates chats with an AI assistant and delivers their answers.</summary>
[KnownOutside("For games that let players talk with an assistant.")]
public sealed class AIMgr : Component
{
    static AIMgr? instance;

    readonly List<AIChat> chats = [];

    static bool hasInstance => instance is { IsAlive: true };

    public static AIMgr Instance => hasInstance ? instance! : new SceneObject(nameof(AIMgr)).Add<AIMgr>();

    protected override void OnCreated()
    {
        if (hasInstance)
        {
            Log.Warning("场景里面有多个AIMgr，删除后创建的一个");
            Object.Destroy();
            return;
        }
        instance = this;
        Object.KeepAcrossScenes();
    }

    protected override void OnFrame()
    {
        // Use an index instead of an enumerator, because callbacks may open and close chats.
        for (var i = 0; i < chats.Count; i++) chats[i].Poll();
    }

    public AIChat CreateAIChat()
    {
        var chat = new AIChat();
        chats.Add(chat);
        return chat;
    }

    /// <summary>Closes a chat. Its open requests are cancelled without callbacks.</summary>
    public void CloseChat(AIChat chat)
    {
        chats.Remove(chat);
        chat.Dispose();
    }
}
