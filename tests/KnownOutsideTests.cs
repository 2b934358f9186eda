using System.Runtime.CompilerServices;
using Mono.Cecil;

namespace Tests;

/// <summary>
/// Finds dead code. Members that neither the program nor its tools use must be removed, or marked with <see cref="KnownOutsideAttribute"/> if other
/// repositories use them.
/// </summary>
public class KnownOutsideTests
{
    static readonly ProgramCode code = new(Path.Combine(FolderOfThis(), ".."));

    [Fact]
    public void Unused_members_are_marked_or_removed() => Check(
        "These members are unused. Remove them. If other games, tables or tools use them, mark them with [KnownOutside] instead, "
            + "or their whole type if most of it is unused:",
        static member => !code.IsExplained(member) && (member.DeclaringType is not { } type || code.IsExplained(type)));

    [Fact]
    public void Used_members_are_not_marked() => Check(
        "These members are used, or their type is already marked. Remove their [KnownOutside]:",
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
