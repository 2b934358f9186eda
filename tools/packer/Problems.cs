using System.Text.Json;
using System.Xml;

namespace Packer;

/// <summary>What is wrong with the content, told as compilers tell it: file(line): error ...</summary>
sealed class Problems
{
    readonly SortedSet<(string File, int Line, string Message)> found = [];

    public bool Any => found.Count > 0;

    public void Add(string file, int line, string message)
    {
        lock (found) found.Add((file, line, message));
    }

    public void Add(TemplateNode at, string message) => Add(at.File, at.Line, message);

    /// <summary>Runs something that reads a file; what the file does wrong is noted.</summary>
    public bool Try(string file, Action read)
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

/// <summary>A fault of the content at a line, of the file that is being read unless another one is told.</summary>
sealed class ContentException(int line, string message, string? file = null) : Exception(message)
{
    public string? File { get; } = file;
    public int Line { get; } = line;
}
