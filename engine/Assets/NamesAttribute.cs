namespace Engine;

/// <summary>
/// Tells what the cells of a column name, so that the packer looks whether it is there. Empty cells, 0 and
/// negative numbers name nothing.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class NamesAttribute(Type what, string folder) : Attribute
{
    public Type What { get; } = what;
    public string Folder { get; } = folder;
}

/// <summary>
/// [Names&lt;Sprite&gt;("ItemIcon/")] names an asset below that folder, [Names&lt;SkillConfig&gt;] a row of another table.
/// A property that works its names out of several columns may have it too.
/// </summary>
public sealed class NamesAttribute<T>(string folder = "") : NamesAttribute(typeof(T), folder);
