using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;

namespace Engine;

/// <summary>Reads the GLSL files that are embedded in this assembly, and inserts their includes.</summary>
static partial class ShaderSource
{
    [GeneratedRegex("""^#include "(.+)"$""", RegexOptions.Multiline)]
    private static partial Regex IncludeRegex();

    [GeneratedRegex(@"^uniform (float|vec4) (_\w+) = (?:vec4\()?([-\d., ]+)\)?;", RegexOptions.Multiline)]
    private static partial Regex ParameterRegex();

    /// <summary>Returns the uniform variables that materials can set, with their default values.</summary>
    public static IEnumerable<(string Name, bool IsVector, Vector4 Default)> FindParameters(string source)
    {
        foreach (Match match in ParameterRegex().Matches(source))
        {
            var isVector = match.Groups[1].Value == "vec4";
            var parts = match.Groups[3].Value.Split(',').Select(part => float.Parse(part, CultureInfo.InvariantCulture)).ToArray();
            // In GLSL, vec4(0) sets all four components.
            yield return (match.Groups[2].Value, isVector, parts.Length > 1 ? new(parts) : new(parts[0]));
        }
    }

    public static string Read(string file) => "#version 330\n" + ReadWithIncludes(file);

    static string ReadWithIncludes(string file)
    {
        using var stream = typeof(ShaderSource).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no shader file '{file}'.");
        using var reader = new StreamReader(stream);
        return IncludeRegex().Replace(reader.ReadToEnd().ReplaceLineEndings("\n"), match => ReadWithIncludes(match.Groups[1].Value));
    }
}
