using System.Runtime.CompilerServices;
using Mono.Cecil;

namespace Tests;

/// <summary>Finds dead code: members that neither the program nor its tools can reach are removed, or marked because others know their names.</summary>
public class KnownOutsideTests
{
    static readonly ProgramCode code = new(Path.Combine(FolderOfThis(), ".."));

    [Fact]
    public void Unused_members_are_marked_or_removed() => Check(
        "Nothing uses these. Remove them. Those whose names are known to other games, tables or tools are marked with [KnownOutside], "
            + "or their whole type if most of it is unused:",
        static member => !code.IsExplained(member) && (member.DeclaringType is not { } type || code.IsExplained(type)));

    [Fact]
    public void Used_members_are_not_marked() => Check(
        "These are used, or their type is marked already. Remove their own [KnownOutside]:",
        static member => ProgramCode.HasMark(member)
            && (member is TypeDefinition type ? IsWhollyUsed(type) : code.IsUsed(member) || ProgramCode.IsMarked(member.DeclaringType)));

    static bool IsWhollyUsed(TypeDefinition type) =>
        code.IsUsed(type) && code.Names.Where(member => IsInside(member, type)).All(code.IsUsed) && type.Fields.All(code.IsUsed);

    static bool IsInside(IMemberDefinition member, TypeDefinition type) => member.DeclaringType is { } owner && (owner == type || IsInside(owner, type));

    static void Check(string advice, Func<IMemberDefinition, bool> isWrong)
    {
        var found = code.Names.Where(isWrong)
            .Select(static member => member.DeclaringType is { } type ? $"{type.FullName}.{member.Name}" : member.FullName).ToList();
        Assert.True(found.Count == 0, string.Join("\n  ", found.Prepend(advice)));
    }

    static string FolderOfThis([CallerFilePath] string here = "") => Path.GetDirectoryName(here)!;
}
