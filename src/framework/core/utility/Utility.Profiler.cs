namespace GameFramework;

[KnownOutside]
public interface IProfilerHelper
{
    void BeginSample(string name);
    void EndSample();
}

public static partial class Utility
{
    /// <summary>Measures sections of code with the program's own profiler. Throws until the program has registered a helper.</summary>
    [KnownOutside("For programs with their own profiler.")]
    public static class Profiler
    {
        static IProfilerHelper? profilerHelper;

        static IProfilerHelper Helper => profilerHelper ?? throw new GameFrameworkException("Profiler helper is invalid.");

        public static void SetProfilerHelper(IProfilerHelper? helper) => profilerHelper = helper;
        public static void BeginSample(string name) => Helper.BeginSample(name);
        public static void EndSample() => Helper.EndSample();
    }
}
