namespace Engine;

/// <summary>
/// Marks a column whose cells name assets or rows of another table, so that the packer can check that these exist. Empty cells, 0 and
/// negative numbers are ignored.
/// </summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public abstract class NamesAttribute(Type target, string folder) : Attribute
{
    /// <summary>The type of the named assets, or the row type of the other table.</summary>
    public Type Target { get; } = target;
    public string Folder { get; } = folder;
}

/// <summary>
/// [Names&lt;Sprite&gt;("ItemIcon/")] marks the names of assets in this folder, and [Names&lt;SkillConfig&gt;] the keys of another
/// table. It also works on a property that combines the values of several columns.
/// </summary>
[KnownOutside("The packer reads these attributes from the tables' types.")]
public sealed class NamesAttribute<T>(string folder = "") : NamesAttribute(typeof(T), folder);
