namespace GameFramework;

/// <summary>Settings of the AI assistant, which the publisher of the program configures.</summary>
public static class AIChatSettings
{
    public static string Url => ServerAddress.Chat;
    /// <summary>The API key of the assistant. It is never logged.</summary>
    public static string Key => ServerAddress.ChatKey;
    /// <summary>Not used in this program.</summary>
    public const int Count = 10;
}
