using System.Globalization;
using System.Text.RegularExpressions;

namespace GameFramework;

public static partial class Utility
{
    public static partial class Text
    {
        /// <summary>Fills "{0}", "{1:x8}" and the like.</summary>
        public static string Format(string format, params object?[] args)
        {
            if (format == null) throw new GameFrameworkException("Format is invalid.");
            if (args == null) throw new GameFrameworkException("Args is invalid.");
            return string.Format(CultureInfo.InvariantCulture, format, args);
        }

        /// <summary>A line break at the very end begins no further line.</summary>
        public static string[] SplitToLines(string? text)
        {
            if (string.IsNullOrEmpty(text)) return [];
            var lines = text.Replace("\r\n", "\n").Replace('\r', '\n').Split('\n');
            return lines[^1].Length == 0 ? lines[..^1] : lines;
        }

        public static string GetFullName<T>(string? name) => GetFullName(typeof(T), name);

        /// <summary>The type's full name, with the name behind it when there is one.</summary>
        public static string GetFullName(Type type, string? name) =>
            string.IsNullOrEmpty(name) ? type.FullName! : $"{type.FullName}.{name}";

        /// <summary>"m_MaxHp" as "Max Hp".</summary>
        public static string FieldNameForDisplay(string? name) => string.IsNullOrEmpty(name) ? ""
            : WordStart().Replace(name.StartsWith("m_", StringComparison.Ordinal) ? name[2..] : name, " $1").TrimStart();

        [GeneratedRegex("((?<=[a-z])[A-Z]|[A-Z](?=[a-z]))")]
        private static partial Regex WordStart();
    }
}
