using System.Text.Json;
using System.Xml;

namespace Packer;

/// <summary>Collects errors in the content, and formats them like compiler errors: file(line): error ...</summary>
sealed class Problems
{
    readonly SortedSet<(string File, int Line, string Message)> found = [];

    public bool Any => found.Count > 0;

    public void Add(string file, int line, string message)
    {
        lock (found) found.Add((file, line, message));
    }

    public void Add(TemplateNode at, string message) => Add(at.File, at.Line, message);

    /// <summary>Runs an action that reads a file. Adds an error and returns false if the content of the file is invalid.</summary>
    public bool TryReadContent(string file, Action read)
    {
        try
        {
            read();
            return true;
        }
        catch (XmlException failure) { Add(file, failure.LineNumber, failure.Message); }
        catch (JsonException failure) { Add(file, (int)(failure.LineNumber ?? 0) + 1, failure.Message); }
        catch (ContentException failure) { Add(failure.File ?? file, failure.Line, failure.Message); }
        return false;
    }

    public IEnumerable<string> Lines => found.Select(static p => $"{Path.GetFullPath(p.File)}({Math.Max(1, p.Line)}): error CONTENT: {p.Message}");
}

/// <summary>Thrown for an error in the content. If <see cref="File"/> is null, the error is in the file that is currently read.</summary>
sealed class ContentException(int line, string message, string? file = null) : Exception(message)
{
    public string? File { get; } = file;
    public int Line { get; } = line;
}
