using System.Reflection;

namespace GameFramework;

public static partial class Utility
{
    /// <summary>Loads the assemblies that contain the games, and lists their types.</summary>
    public static class AssemblyUtility
    {
        const string GameAssembly = "ToyBattles";

        static readonly Dictionary<string, Assembly> assemblyCache = [];

        /// <summary>Names of the assemblies that contain games. Programs with further games, such as the tests, add their own assembly.</summary>
        public static List<string> GameAssemblies { get; } = [GameAssembly];

        /// <summary>All types of the game assemblies.</summary>
        public static IEnumerable<Type> GameTypes => GameAssemblies.Distinct().SelectMany(name => LoadAssembly(name).GetTypes());

        public static Assembly LoadAssembly(string name)
        {
            if (!assemblyCache.TryGetValue(name, out var assembly)) assemblyCache[name] = assembly = Assembly.Load(name);
            return assembly;
        }

        [KnownOutside] public static Assembly? LoadGameAssembly()
        {
            try { return LoadAssembly(GameAssembly); }
            catch (FileNotFoundException)
            {
                Log.Error($"加载游戏程序集[{GameAssembly}]失败");
                return null;
            }
        }
    }
}
