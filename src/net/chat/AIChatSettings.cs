namespace GameFramework;

/// <summary>The assistant that answers questions, as whoever publishes the program told it.</summary>
public static class AIChatSettings
{
    public static string Url => ServerAddress.Chat;
    /// <summary>Lets the program ask there. It is never logged.</summary>
    public static string Key => ServerAddress.ChatKey;
    /// <summary>Nothing here reads it.</summary>
    public const int Count = 10;
}
