/*
 * Parses a text whose first line is "version|data" and whose other lines each describe one file,
 * and keeps the records in a dictionary by file name.
 */
using System.Globalization;

namespace GameFramework;

/// <summary>The list of a game's bundles as plain records, for tools that build bundles.</summary>
[KnownOutside("For tools that build bundles.")]
public sealed class ABResInfo : IDisposable
{
    public int Version;
    public string VersionData;
    public Dictionary<string, ABResFile> dicFileInfo = [];

    public ABResInfo(string text, bool allStreaming)
    {
        var lines = text.Split('\n');
        var header = lines[0].Split('|');
        (Version, VersionData) = (ParseIntegerOrThrow(header[0]), header[1]);
        // Lines with fewer than four fields are skipped, such as the empty one after a final line
        // break. A bad number or a repeated file name throws.
        foreach (var line in lines.Skip(1))
        {
            var fields = line.Split('|');
            if (fields.Length < 4) continue;
            // Only a line with exactly five fields has its own version. With 7 in the header,
            // "a|b|c|10" gets version 7 if allStreaming is set, and otherwise 0.
            dicFileInfo.Add(fields[0], new()
            {
                File = fields[0],
                ObfuscatorName = fields[1],
                MD5 = fields[2],
                Size = ulong.Parse(fields[3], NumberStyles.Integer, CultureInfo.InvariantCulture),
                isStreaming = allStreaming,
                Version = fields.Length == 5 ? ParseIntegerOrThrow(fields[4]) : allStreaming ? Version : 0,
            });
        }
    }

    static int ParseIntegerOrThrow(string text) => int.Parse(text, NumberStyles.Integer, CultureInfo.InvariantCulture);

    public void Dispose() => dicFileInfo.Clear();
}

[KnownOutside]
public sealed class ABResFile
{
    public string File = "", ObfuscatorName = "", MD5 = "";
    public ulong Size;
    public bool isStreaming;
    public int Version;

    public string GetFileString() => $"{File}|{MD5}|{Size}|{isStreaming}|{Version}";
}
