using System.Reflection;

namespace GameFramework;

public static partial class Utility
{
    /// <summary>Finds the classes of the games.</summary>
    public static class AssemblyUtility
    {
        const string GameAssembly = "ToyBattles";

        static readonly Dictionary<string, Assembly> assemblyCache = [];

        /// <summary>Where games are looked for; a program with games of its own adds its name.</summary>
        public static List<string> GameAssemblies { get; } = [GameAssembly];

        /// <summary>The public classes of all games, in the order of their declaration.</summary>
        public static IEnumerable<Type> GameTypes => GameAssemblies.SelectMany(name => LoadAssembly(name).GetExportedTypes());

        public static Assembly LoadAssembly(string name)
        {
            if (!assemblyCache.TryGetValue(name, out var assembly)) assemblyCache[name] = assembly = Assembly.Load(name);
            return assembly;
        }

        public static Assembly? LoadGameAssembly()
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
