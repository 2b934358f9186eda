namespace GameFramework;

public class AIPostData
{
    public class MessagesData
    {
        public string role = "", content = "";
    }

    public List<MessagesData> messages = [];
}

public class AIRespondData
{
    public string? id, @object;
    public long created;
    public string? model;
    public List<CompletionChoice>? choices;
    public Usage? usage;
}

public class CompletionChoice
{
    public int index;
    public string? finish_reason;
    public Message? message;
}

public class Message
{
    public string? role, content;
}

public class Usage
{
    public int completion_tokens, prompt_tokens, total_tokens;
}
