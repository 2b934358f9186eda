using System.Diagnostics;
using System.Globalization;
using Packer;
using Packer.Publishing;

const string Help = """
    packer <content folder> <output folder> [<assembly with components> <file that lists the assemblies it needs>]
    packer publish <folder of a packed game> <target folder> <version>
      [KVNEncryption|FileStreamEncryption|MemoryEncryption] [<tag>=<beginning of locations> ...]
    """;
if (args is ["publish", var game, var target, var number, .. var more] && long.TryParse(number, CultureInfo.InvariantCulture, out var version))
{
    if (!GameFiles.AreIn(game)) return Fail($"'{game}' is no folder of a packed game.");
    Publisher.Write(game, target, version, Encryption.Find(more.FirstOrDefault("")) ?? new KVNEncryption(),
        [.. more.Where(static word => word.Contains('=')).Select(static word => (word.Split('=')[0], word.Split('=')[1]))]);
    return 0;
}
if (args is [] or [_] or ["publish", ..]) return Fail(Help);
if (!Directory.Exists(args[0])) return Fail($"There is no content in '{args[0]}'.");
var watch = Stopwatch.StartNew();
if (args.Length >= 3) GameComponents.Add(args[2], args.Length > 3 ? File.ReadAllLines(args[3]) : []);
var problems = new Problems();
var made = ContentPacker.Run(args[0], args[1], problems);
foreach (var line in problems.Lines) Console.WriteLine(line);
if (problems.Any) return 1;
if (made > 0) Console.WriteLine($"Packed {made} asset packages in {watch.Elapsed.TotalSeconds:F1} s.");
return 0;

static int Fail(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
