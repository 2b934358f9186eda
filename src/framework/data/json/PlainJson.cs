using System.Diagnostics.CodeAnalysis;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;

namespace GameFramework;

/// <summary>JSON of plain records: tables, saves, replies. Members match fields and settable properties by exact name.</summary>
public static class PlainJson
{
    const char ByteOrderMark = '\uFEFF';

    internal static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        // A save must not fail for ever because of one infinite number.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
    };

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <summary>The first value of the text; whatever follows it isn't looked at.</summary>
    /// <exception cref="JsonException">The text is no JSON, or doesn't fit the type.</exception>
    public static T? Read<T>(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text.TrimStart(ByteOrderMark)), new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        return JsonSerializer.Deserialize<T>(ref reader, Options);
    }

    /// <summary>None for an empty text, and for one that can't be read.</summary>
    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? record)
    {
        record = default;
        if (string.IsNullOrWhiteSpace(text)) return false;
        try { record = Read<T>(text); }
        catch (JsonException) { }
        return record != null;
    }
}
