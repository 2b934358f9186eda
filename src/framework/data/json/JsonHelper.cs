using System.Globalization;
using System.Text;

namespace GameFramework;

/// <summary>
/// Parses a JSON object or array. Tolerates missing commas, missing quotes around names, and missing brackets at the end. Each
/// instance parses one text.
/// </summary>
public sealed class JsonHelper
{
    /// <summary>The maximum depth of nested objects and arrays. Without a limit, a text from outside could cause a stack overflow.</summary>
    public const int MaximumDepth = 256;
    const int End = -1;

    string jsonText = "";
    int position, currentChar, depth;

    public JsonData? GetJsonData(string text)
    {
        jsonText = text;
        position = depth = 0;
        currentChar = NextSignificantChar();
        return currentChar is '{' or '[' ? ReadObjectOrArray() : null;
    }

    int NextChar()
    {
        while (position < jsonText.Length)
        {
            var c = jsonText[position];
            position++;
            if (c is not ('\r' or '\n')) return c;
        }
        return End;
    }

    int NextSignificantChar()
    {
        int c;
        do c = NextChar();
        while (c == ' ');
        return c;
    }

    JsonData ReadObjectOrArray()
    {
        if (++depth > MaximumDepth) throw new FormatException("The JSON text is nested too deeply.");
        var node = currentChar == '{' ? ReadObject() : ReadArray();
        depth--;
        return node;
    }

    JsonData ReadObject()
    {
        var node = new JsonData();
        node.SetType(DataType.OBJECT);
        while (currentChar != '}' && currentChar != End && position < jsonText.Length)
        {
            if (currentChar != ',')
            {
                var key = ReadKey();
                if (key.Length == 0) break;
                node.SetValue(key, ReadValue());
            }
            currentChar = NextSignificantChar();
        }
        return node;
    }

    /// <summary>Reads a member's name: all characters up to the colon, without quotes and the object's opening brace.</summary>
    string ReadKey()
    {
        var key = new StringBuilder();
        for (; currentChar is not (':' or '}' or End); currentChar = NextChar())
            if (currentChar is not ('"' or '{')) key.Append((char)currentChar);
        return JsonText.DecodeEscapeCodes(key.ToString().Trim());
    }

    JsonData? ReadValue()
    {
        currentChar = NextSignificantChar();
        return currentChar is '{' or '[' ? ReadObjectOrArray() : ReadScalar();
    }

    JsonData ReadArray()
    {
        var items = new List<JsonData?>();
        while ((currentChar = NextSignificantChar()) is not (']' or End))
        {
            if (currentChar == ',') continue;
            if (currentChar == '}') throw new FormatException("An array ends with a brace.");
            var item = currentChar is '{' or '[' ? ReadObjectOrArray() : ReadScalar();
            if (item != null) items.Add(item);
        }
        var node = new JsonData();
        node.SetValue(items);
        return node;
    }

    JsonData? ReadScalar()
    {
        if (currentChar == End) throw new FormatException("The JSON text ends where a value should be.");
        var first = (char)currentChar;
        var node = new JsonData();
        switch (first)
        {
            case '"':
                node.SetValue(ReadString());
                return node;
            case 't' or 'T' or 'f' or 'F':
                node.SetValue((first + ReadBareWord()).Equals("true", StringComparison.OrdinalIgnoreCase));
                return node;
            case 'n' or 'N':
                ReadBareWord();
                return null;
            case '}' or ']':
                position--;
                return null;
        }
        node.SetValue(double.Parse((first + ReadBareWord()).Trim(), NumberStyles.Float, CultureInfo.InvariantCulture));
        return node;
    }

    string ReadString()
    {
        var text = new StringBuilder();
        for (var c = NextChar(); c is not ('"' or End); c = NextChar()) text.Append((char)c);
        return JsonText.DecodeEscapeCodes(text.ToString());
    }

    /// <summary>
    /// Reads an unquoted value up to the next comma, quote or closing bracket. Doesn't consume the bracket, because the object or array that
    /// contains the value ends with it.
    /// </summary>
    string ReadBareWord()
    {
        var word = new StringBuilder();
        var c = NextChar();
        for (; c is not ('"' or ',' or '}' or ']' or End); c = NextChar()) word.Append((char)c);
        if (c is '}' or ']') position--;
        return word.ToString();
    }
}
