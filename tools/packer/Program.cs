/*
 * Chooses what to do from the command line: the publish, icon and licences patterns are tried
 * first, and each of them does its work and returns. Other arguments are taken as a content folder
 * and an output folder to pack. The exit code is 0 on success, 1 if the content has errors, and 2
 * with a reason on standard error if the arguments can't be used.
 */
using System.Diagnostics;
using System.Globalization;
using Packer;
using Packer.Licences;
using Packer.Pictures;
using Packer.Publishing;

const string Help = """
    packer <content folder> <output folder> [<assembly with components> <file with a list of its dependencies>]
    packer publish <folder of a packed game> <target folder> <version>
      [KVNEncryption|FileStreamEncryption|MemoryEncryption] [<tag>=<prefix of locations> ...]
    packer icon <SVG picture> <icon file for Windows>
    packer licences <text file> <file with a list of all shipped package files>
    """;
// A version that isn't a whole number doesn't match here, and falls through to the help text
// below.
if (args is ["publish", var game, var target, var number, .. var more] && long.TryParse(number, CultureInfo.InvariantCulture, out var version))
{
    if (!GameFiles.ExistIn(game)) return Fail($"'{game}' is not the folder of a packed game. To pack the games, run: dotnet build src -c Release");
    var name = more.FirstOrDefault(static word => !word.Contains('='), nameof(KVNEncryption));
    if (Encryption.Find(name) is not { } encryption) return Fail($"There is no encryption '{name}'.");
    Publisher.WriteContentFiles(game, target, version, encryption,
        [.. more.Where(static word => word.Contains('=')).Select(static word => (word.Split('=')[0], word.Split('=')[1]))]);
    return 0;
}
if (args is ["icon", var drawing, var icon])
{
    IconFile.Write(drawing, icon);
    return 0;
}
if (args is ["licences", var licences, var shipped])
{
    LicenceFile.Write(licences, File.ReadLines(shipped));
    return 0;
}
if (args is [] or [_] or ["publish" or "icon" or "licences", ..]) return Fail(Help);
if (!Directory.Exists(args[0])) return Fail($"The content folder '{args[0]}' doesn't exist.");
var watch = Stopwatch.StartNew();
if (args.Length >= 3) GameComponents.AddFromAssembly(args[2], args.Length > 3 ? File.ReadAllLines(args[3]) : []);
var problems = new Problems();
var made = ContentPacker.PackContent(args[0], args[1], problems);
// The lines come from a sorted set, so they are ordered by file and line, and an identical error
// is printed once.
foreach (var line in problems.Lines) Console.WriteLine(line);
if (problems.Any) return 1;
if (made > 0) Console.WriteLine($"Packed {made} asset packages in {watch.Elapsed.TotalSeconds:F1} s.");
return 0;

static int Fail(string reason)
{
    Console.Error.WriteLine(reason);
    return 2;
}
