namespace KVNSDK;

/// <summary>Marks a method that the native SDK calls by its name, with one string argument or none.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromNativeAttribute : Attribute;
