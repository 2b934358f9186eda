using System.Globalization;
using System.Numerics;
using System.Reflection;

namespace Engine;

/// <summary>Parses the texts of attributes. Throws a <see cref="FormatException"/> with the reason if a text is invalid.</summary>
static class TextValue
{
    public static T ParseAs<T>(string text) => (T)ParseAs(typeof(T), text);

    public static object ParseAs(Type type, string text)
    {
        if (type == typeof(string)) return text;
        if (type.IsArray) return ReadArray(type.GetElementType()!, text);
        text = text.Trim();
        if (Nullable.GetUnderlyingType(type) is { } inner) type = inner;
        if (type.IsEnum) return ReadEnum(type, text);
        if (type == typeof(bool)) return bool.TryParse(text, out var yes) ? yes : throw CreateFormatException(text, "true or false");
        if (type == typeof(Colour)) return Colour.TryParse(text, out var colour) ? colour : throw CreateFormatException(text, "a colour");
        if (type == typeof(Vector2)) return new Vector2(ReadSpacedNumbers(text, 2));
        if (type == typeof(Vector3)) return new Vector3(ReadSpacedNumbers(text, 3));
        if (type == typeof(Vector4)) return new Vector4(ReadSpacedNumbers(text, 4));
        if (!type.IsPrimitive) return CallParseMethod(type, text);
        try { return Convert.ChangeType(text, type, CultureInfo.InvariantCulture); }
        catch (Exception failure) when (failure is FormatException or OverflowException) { throw CreateFormatException(text, "a number"); }
    }

    /// <summary>Parses <paramref name="count"/> numbers, separated by spaces. A single number is used for all of them.</summary>
    static float[] ReadSpacedNumbers(string text, int count)
    {
        var parts = text.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
        if (parts.Length != count && parts.Length != 1) throw CreateFormatException(text, $"{count} numbers");
        var numbers = new float[count];
        for (var i = 0; i < count; i++)
            if (!float.TryParse(parts[parts.Length == 1 ? 0 : i], NumberStyles.Float, CultureInfo.InvariantCulture, out numbers[i]))
                throw CreateFormatException(text, $"{count} numbers");
        return numbers;
    }

    /// <summary>Splits a text at its commas, and removes spaces and empty parts.</summary>
    public static string[] Split(string text) => text.Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);

    static Array ReadArray(Type element, string text)
    {
        var parts = Split(text);
        var array = Array.CreateInstance(element, parts.Length);
        for (var i = 0; i < parts.Length; i++) array.SetValue(ParseAs(element, parts[i]), i);
        return array;
    }

    /// <summary>Parses all other types with their own Parse method; see <see cref="IParsable{T}"/>.</summary>
    static object CallParseMethod(Type type, string text)
    {
        var parse = type.GetMethod("Parse", [typeof(string), typeof(IFormatProvider)]) ?? throw new FormatException($"{type.Name} can't be written as a text.");
        try { return parse.Invoke(null, [text, CultureInfo.InvariantCulture])!; }
        catch (TargetInvocationException failure) { throw new FormatException(failure.InnerException!.Message); }
    }

    static object ReadEnum(Type type, string text) =>
        Enum.TryParse(type, text.Replace("-", ""), ignoreCase: true, out var value) && Enum.IsDefined(type, value)
            ? value : throw CreateFormatException(text, "one of " + string.Join(", ", Enum.GetNames(type).Select(ToDashedName)));

    /// <summary>Returns the spelling of a name in templates: "back-out" for "BackOut".</summary>
    static string ToDashedName(string name) =>
        string.Concat(name.Select(static (c, i) => i > 0 && char.IsUpper(c) ? "-" + char.ToLowerInvariant(c) : char.ToLowerInvariant(c).ToString()));

    static FormatException CreateFormatException(string text, string wanted) => new($"'{text}' is not {wanted}.");
}
