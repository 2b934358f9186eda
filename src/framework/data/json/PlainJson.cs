using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

namespace GameFramework;

/// <summary>Reads and writes plain records as JSON: tables, saves and replies. Members match fields and settable properties of exactly the same name.</summary>
public static class PlainJson
{
    const char ByteOrderMark = '\uFEFF';

    internal static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        IgnoreReadOnlyProperties = true,
        ReadCommentHandling = JsonCommentHandling.Skip,
        AllowTrailingCommas = true,
        // Without this, writing a record with an infinite number would throw, and the game could never be saved again.
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping,
        Converters = { new WholeNumber<int>(), new WholeNumber<long>() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepDefaultsForNull } },
    };

    /// <summary>Makes members that are null in the text keep the value of the new record, such as an empty list.</summary>
    static void KeepDefaultsForNull(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member is { Set: { } set, IsSetNullable: false, PropertyType: { IsValueType: false } kind })
            {
                var hasRows = kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(List<>) && !kind.GenericTypeArguments[0].IsValueType;
                member.Set = (record, value) =>
                {
                    if (value == null) return;
                    if (hasRows) RemoveNullRows((IList)value);
                    set(record, value);
                };
            }
    }

    /// <summary>Removes the elements that are null in the text.</summary>
    static void RemoveNullRows(IList rows)
    {
        for (var i = rows.Count - 1; i >= 0; i--)
            if (rows[i] == null) rows.RemoveAt(i);
    }

    /// <summary>Also reads whole numbers that are written with a fraction, such as 1.0.</summary>
    sealed class WholeNumber<T> : JsonConverter<T> where T : struct, IBinaryInteger<T>
    {
        public override T Read(ref Utf8JsonReader reader, Type type, JsonSerializerOptions options)
        {
            try
            {
                if (reader.TokenType == JsonTokenType.Number)
                    if (reader.TryGetInt64(out var whole)) return T.CreateChecked(whole);
                    else if (reader.TryGetDouble(out var number) && number % 1 == 0) return T.CreateChecked(number);
            }
            catch (OverflowException) { }
            throw new JsonException();
        }

        public override void Write(Utf8JsonWriter writer, T value, JsonSerializerOptions options) => writer.WriteNumberValue(long.CreateChecked(value));
    }

    public static string ConvertToJson<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <summary>Reads the first JSON value of the text and ignores the rest.</summary>
    /// <exception cref="JsonException">The text isn't valid JSON, or doesn't fit the type.</exception>
    public static T? Read<T>(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text.TrimStart(ByteOrderMark)),
            new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
        return JsonSerializer.Deserialize<T>(ref reader, Options);
    }

    /// <summary>Reads the first JSON value of the text. Returns false if the text is empty or can't be read.</summary>
    public static bool TryRead<T>(string? text, [NotNullWhen(true)] out T? record)
    {
        record = default;
        if (string.IsNullOrWhiteSpace(text)) return false;
        try { record = Read<T>(text); }
        catch (JsonException) { }
        return record != null;
    }

    /// <summary>Whether the text is a JSON object that fits the type, or any JSON object if the type is null.</summary>
    internal static bool CanReadObjectAs(string? text, Type? type = null)
    {
        if (!TryRead<JsonElement>(text, out var record) || record.ValueKind != JsonValueKind.Object) return false;
        try { return type == null || record.Deserialize(type, Options) != null; }
        catch (JsonException) { return false; }
    }

    /// <summary>Whether the text is an object whose member <paramref name="name"/> is a number of at least <paramref name="atLeast"/>.</summary>
    internal static bool HasNumberOfAtLeast(string? text, string name, double atLeast) =>
        TryRead<JsonElement>(text, out var record) && record.ValueKind == JsonValueKind.Object
            && record.TryGetProperty(name, out var member) && member.ValueKind == JsonValueKind.Number && member.GetDouble() >= atLeast;
}
