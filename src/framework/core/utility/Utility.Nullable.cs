namespace GameFramework;

public static partial class Utility
{
    [KnownOutside("For tools that read the types of tables.")]
    public static class Nullable
    {
        /// <summary>Whether the argument's declared type is a nullable value type, such as <c>int?</c>. Its value doesn't matter.</summary>
        public static bool IsNullable<T>(T? value) where T : struct => true;
        public static bool IsNullable<T>(T value) => false;
    }
}
