namespace GameFramework;

[KnownOutside("For games that let players talk with an assistant.")]
public class AIPostData
{
    public class MessagesData
    {
        public string role = "", content = "";
    }

    public List<MessagesData> messages = [];
}

[KnownOutside("For games that let players talk with an assistant.")]
public class AIRespondData
{
    public string? id, @object;
    public long created;
    public string? model;
    public List<CompletionChoice>? choices;
    public Usage? usage;
}

[KnownOutside("For games that let players talk with an assistant.")]
public class CompletionChoice
{
    public int index;
    public string? finish_reason;
    public Message? message;
}

[KnownOutside("For games that let players talk with an assistant.")]
public class Message
{
    public string? role, content;
}

[KnownOutside("For games that let players talk with an assistant.")]
public class Usage
{
    public int completion_tokens, prompt_tokens, total_tokens;
}
