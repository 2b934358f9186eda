using System.Runtime.CompilerServices;
using Mono.Cecil;

namespace Tests;

/// <summary>What nothing uses goes, unless others know it.</summary>
public class KnownOutsideTests
{
    static readonly Calls calls = new(Path.Combine(FolderOfThis(), ".."));

    [Fact]
    public void What_nothing_uses_is_marked_or_goes() => Check(
        "Nothing uses these. Remove them; what other games, their tables or tools know by name stays, and is marked with [KnownOutside]:",
        static member => !Calls.IsMarked(member) && !calls.IsUsed(member) && (member.DeclaringType is null || calls.IsUsed(member.DeclaringType)));

    [Fact]
    public void What_the_program_uses_is_not_marked() => Check(
        "The program uses these, so their readers can't skip them. Remove their [KnownOutside]:",
        static member => member is not TypeDefinition && member.CustomAttributes.Any(Calls.IsMark) && calls.IsUsedByProgram(member));

    [Fact]
    public void Probe()
    {
        var lines = new List<string>();
        foreach (var m in calls.Names)
        {
            var a = calls.ByProgram.IsReached(m) || Calls.Parts(m).Any(calls.ByProgram.IsReached);
            var b = calls.ByTools.IsReached(m) || Calls.Parts(m).Any(calls.ByTools.IsReached);
            var marked = Calls.IsMarked(m);
            lines.Add($"{(a ? "P" : b ? "T" : "-")}\t{(marked ? "marked" : "")}\t{(m is TypeDefinition ? "type" : m.GetType().Name)}\t{(m.DeclaringType is { } t ? t.FullName + "." + m.Name : m.FullName)}\t{(calls.IsUsed(m) ? "used" : "")}");
        }
        File.WriteAllLines("/tmp/reach.tsv", lines);
    }

    static void Check(string advice, Func<IMemberDefinition, bool> isWrong)
    {
        var found = calls.Names.Where(isWrong)
            .Select(static member => member.DeclaringType is { } type ? $"{type.FullName}.{member.Name}" : member.FullName).ToList();
        Assert.True(found.Count == 0, string.Join("\n  ", found.Prepend(advice)));
    }

    static string FolderOfThis([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
