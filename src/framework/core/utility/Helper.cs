namespace GameFramework;

public static class Helper
{
    /// <summary>A component on an object of its own, which is called like the component's type.</summary>
    public static T CreateHelper<T>() where T : Component, new() => new SceneObject(typeof(T).Name).Add<T>();
}

/// <summary>Marks code that is not to be measured.</summary>
[AttributeUsage(AttributeTargets.All)]
public sealed class DontProfileAttribute : Attribute;
