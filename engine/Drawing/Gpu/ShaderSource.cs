using System.Text.RegularExpressions;

namespace Engine;

/// <summary>The GLSL files inside this assembly, with their includes put in.</summary>
static partial class ShaderSource
{
    [GeneratedRegex("""^#include "(.+)"$""", RegexOptions.Multiline)]
    private static partial Regex Include();

    public static string Read(string file) => "#version 330\n" + ReadPlain(file);

    static string ReadPlain(string file)
    {
        using var stream = typeof(ShaderSource).Assembly.GetManifestResourceStream(file)
            ?? throw new FileNotFoundException($"There is no shader file '{file}'.");
        using var reader = new StreamReader(stream);
        return Include().Replace(reader.ReadToEnd().ReplaceLineEndings("\n"), match => ReadPlain(match.Groups[1].Value));
    }
}
