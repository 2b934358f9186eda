namespace KVNSDK;

/// <summary>The native SDK may call the method by its name, with one text or without.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class FromNativeAttribute : Attribute;
