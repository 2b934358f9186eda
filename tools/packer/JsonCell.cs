using System.Text;
using System.Text.Json;

namespace Packer;

/// <summary>A value of a JSON file, with its file and line for error messages.</summary>
sealed class JsonCell
{
    public required string File { get; init; }
    public required int Line { get; init; }
    public required JsonTokenType Kind { get; init; }
    /// <summary>The value's JSON text, exactly as in the file.</summary>
    public string Json { get; private set; } = "";
    /// <summary>The content of a string, without quotes and escapes. Empty for null, and the JSON text for all other values.</summary>
    public string Text { get; private set; } = "";
    public List<(string Name, JsonCell Value)> Members { get; } = [];
    public List<JsonCell> Items { get; } = [];

    public JsonCell? this[string member] => Members.Find(m => m.Name == member).Value;

    /// <summary>Reads a JSON file. Throws a <see cref="ContentException"/> with the line if it is invalid.</summary>
    public static JsonCell ReadJsonFile(string file)
    {
        var bytes = Encoding.UTF8.GetBytes(System.IO.File.ReadAllText(file));
        // Validate the whole file first, because the reader below stops after the first value.
        try { JsonDocument.Parse(bytes).Dispose(); }
        catch (JsonException failure) { throw new ContentException((int)(failure.LineNumber ?? 0) + 1, failure.Message, file); }
        var reader = new Utf8JsonReader(bytes);
        reader.Read();
        var (line, counted) = (1, 0);
        return Read(ref reader);

        JsonCell Read(ref Utf8JsonReader reader)
        {
            var start = (int)reader.TokenStartIndex;
            line += bytes.AsSpan(counted..start).Count((byte)'\n');
            counted = start;
            var cell = new JsonCell { File = file, Line = line, Kind = reader.TokenType };
            if (cell.Kind == JsonTokenType.StartObject)
                while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
                {
                    var name = reader.GetString()!;
                    reader.Read();
                    cell.Members.Add((name, Read(ref reader)));
                }
            else if (cell.Kind == JsonTokenType.StartArray)
                while (reader.Read() && reader.TokenType != JsonTokenType.EndArray) cell.Items.Add(Read(ref reader));
            cell.Json = Encoding.UTF8.GetString(bytes.AsSpan(start..(int)reader.BytesConsumed));
            cell.Text = cell.Kind switch { JsonTokenType.String => reader.GetString()!, JsonTokenType.Null => "", _ => cell.Json };
            return cell;
        }
    }
}
