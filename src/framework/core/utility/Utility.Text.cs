using System.Globalization;
using System.Text.RegularExpressions;

namespace GameFramework;

public static partial class Utility
{
    public static partial class Text
    {
        /// <summary>Replaces placeholders such as "{0}" and "{1:x8}" with the arguments, independent of the player's culture.</summary>
        [KnownOutside] public static string Format(string format, params object?[] args)
        {
            if (format == null) throw new GameFrameworkException("Format is invalid.");
            if (args == null) throw new GameFrameworkException("Args is invalid.");
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }

        /// <summary>Splits a text at its line breaks. A line break at the end of the text doesn't add an empty line.</summary>
        [KnownOutside] public static string[] SplitToLines(string? text)
        {
            if (string.IsNullOrEmpty(text)) return [];
            var lines = text.Replace("\r\n", "\n").Replace('\r', '\n').Split('\n');
            return lines[^1].Length == 0 ? lines[..^1] : lines;
        }

        public static string GetFullName<T>(string? name) => GetFullName(typeof(T), name);

        /// <summary>Returns "type.name" with the type's full name, or only the type's full name if <paramref name="name"/> is empty.</summary>
        public static string GetFullName(Type type, string? name) =>
            string.IsNullOrEmpty(name) ? type.FullName! : $"{type.FullName}.{name}";

        /// <summary>Converts the name of a field to words for display, for example "m_MaxHp" to "Max Hp".</summary>
        [KnownOutside] public static string FieldNameForDisplay(string? name) => string.IsNullOrEmpty(name) ? ""
            : GetWordStartRegex().Replace(name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name, " $1").TrimStart();

        [GeneratedRegex("((?<=[a-z])[A-Z]|[A-Z](?=[a-z]))")]
        private static partial Regex GetWordStartRegex();
    }
}
