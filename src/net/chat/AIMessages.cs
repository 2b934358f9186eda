namespace GameFramework;

/// <summary>The JSON body of a request to the AI assistant.</summary>
[KnownOutside("For games that let players talk with an assistant.")]
public class AIPostData
{
    public class MessagesData
    {
        public string role = "", content = "";
    }

    public List<MessagesData> messages = [];
}

/// <summary>The AI assistant's reply. The first of its choices contains the answer.</summary>
[KnownOutside("For games that let players talk with an assistant.")]
public class AIRespondData
{
    public string? id, @object;
    public long created;
    public string? model;
    public List<CompletionChoice>? choices;
    public Usage? usage;
}

/// <summary>One of the answers that the AI assistant suggests.</summary>
[KnownOutside("For games that let players talk with an assistant.")]
public class CompletionChoice
{
    public int index;
    public string? finish_reason;
    public Message? message;
}

/// <summary>A message of a chat with the AI assistant. `role` names its author.</summary>
[KnownOutside("For games that let players talk with an assistant.")]
public class Message
{
    public string? role, content;
}

/// <summary>The numbers of tokens that a question and its answer have used.</summary>
[KnownOutside("For games that let players talk with an assistant.")]
public class Usage
{
    public int completion_tokens, prompt_tokens, total_tokens;
}
