using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Tarvo.Engine;
using Tarvo.Game.Start;

namespace Tarvo.App;

/// <summary>
/// The runtime compiles a method at its first call, which would be in the middle of a frame. Here another core does it before.
/// </summary>
public static class Precompiler
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>Compiles what the last start needed, in that order, and notes what this one needs.</summary>
    public static void RepeatLastStart(string dataFolder)
    {
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(dataFolder);
        AssemblyLoadContext.Default.StartProfileOptimization("start.profile");
    }

    /// <summary>Compiles the whole client, which takes a few seconds.</summary>
    public static Thread StartOnClient()
    {
        var thread = new Thread(Compile) { Name = "Precompiler", IsBackground = true, Priority = ThreadPriority.Lowest };
        thread.Start();
        return thread;
    }

    static void Compile()
    {
        var methods =
            from assembly in new[] { typeof(GameEngine).Assembly, typeof(GameClient).Assembly }
            from type in assembly.GetTypes()
            where !type.IsSubclassOf(typeof(Delegate))
            from method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own))
            where !method.IsAbstract && !method.ContainsGenericParameters
            select method;
        foreach (var method in methods) RuntimeHelpers.PrepareMethod(method.MethodHandle);
    }
}
