using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Numerics;
using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;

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
        Converters = { new WholeNumber<int>(), new WholeNumber<long>() },
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { KeepOwnValues } },
    };

    /// <summary>A text that names a list without having one leaves that of the new record.</summary>
    static void KeepOwnValues(JsonTypeInfo type)
    {
        foreach (var member in type.Properties)
            if (member is { Set: { } set, IsSetNullable: false, PropertyType: { IsValueType: false } kind })
            {
                var hasRows = kind.IsGenericType && kind.GetGenericTypeDefinition() == typeof(List<>) && !kind.GenericTypeArguments[0].IsValueType;
                member.Set = (record, value) =>
                {
                    if (value == null) return;
                    if (hasRows) RemoveMissing((IList)value);
                    set(record, value);
                };
            }
    }

    /// <summary>A missing row costs only itself.</summary>
    static void RemoveMissing(IList rows)
    {
        for (var i = rows.Count - 1; i >= 0; i--)
            if (rows[i] == null) rows.RemoveAt(i);
    }

    /// <summary>1.0 is one, too.</summary>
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

    public static string Write<T>(T record) => JsonSerializer.Serialize(record, Options);

    /// <summary>The first value of the text; whatever follows it isn't looked at.</summary>
    /// <exception cref="JsonException">The text is no JSON, or doesn't fit the type.</exception>
    public static T? Read<T>(string text)
    {
        var reader = new Utf8JsonReader(Encoding.UTF8.GetBytes(text.TrimStart(ByteOrderMark)),
            new() { AllowTrailingCommas = true, CommentHandling = JsonCommentHandling.Skip });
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

    /// <summary>A whole JSON object that fits the type; without one whatever is in it.</summary>
    internal static bool IsRecord(string? text, Type? type = null)
    {
        if (!TryRead<JsonElement>(text, out var record) || record.ValueKind != JsonValueKind.Object) return false;
        try { return type == null || record.Deserialize(type, Options) != null; }
        catch (JsonException) { return false; }
    }

    /// <summary>Whether the text is an object whose member <paramref name="name"/> is a number of at least <paramref name="atLeast"/>.</summary>
    internal static bool HasNumber(string? text, string name, double atLeast) =>
        TryRead<JsonElement>(text, out var record) && record.ValueKind == JsonValueKind.Object
            && record.TryGetProperty(name, out var member) && member.ValueKind == JsonValueKind.Number && member.GetDouble() >= atLeast;
}
