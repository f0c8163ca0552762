using System.Reflection;
using System.Runtime.CompilerServices;
using System.Runtime.Loader;
using Tarvo.Engine;
using Tarvo.Engine.Drawing;
using Tarvo.Game.Foundation.Texts;
using Tarvo.Game.Start;

namespace Tarvo.App;

/// <summary>The runtime compiles a method at its first call, which would be in mid-frame. Here other cores do it before.</summary>
public static class Precompiler
{
    const BindingFlags Own =
        BindingFlags.DeclaredOnly | BindingFlags.Instance | BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic;

    /// <summary>By then a returning player is in the lobby.</summary>
    static readonly TimeSpan startTime = TimeSpan.FromSeconds(3);

    /// <summary>First what the last start needed, while noting what this one needs; then all the rest.</summary>
    /// <returns>The thread that ends when all is compiled.</returns>
    public static Thread Start(string dataFolder)
    {
        WarmUp.Start();
        AssemblyLoadContext.Default.SetProfileOptimizationRoot(dataFolder);
        AssemblyLoadContext.Default.StartProfileOptimization("start.profile");
        Task.Run(() => RuntimeHelpers.RunClassConstructor(typeof(GameClient).TypeHandle));
        // The first use of the serializer.
        Task.Run(() => LocalizationConfigs.FromJson("{}"));
        var thread = new Thread(CompileClient) { Name = "Precompiler", IsBackground = true, Priority = ThreadPriority.Lowest };
        thread.Start();
        return thread;
    }

    static void CompileClient()
    {
        Thread.Sleep(startTime);
        AssemblyLoadContext.Default.StartProfileOptimization(null); // ends the notes
        var types = typeof(GameEngine).Assembly.GetTypes().Concat(typeof(GameClient).Assembly.GetTypes())
            .Where(type => !type.ContainsGenericParameters && !type.IsSubclassOf(typeof(Delegate)));
        foreach (var type in types) Compile(type);
    }

    public static void Compile(Type type)
    {
        foreach (var method in type.GetMethods(Own).Concat<MethodBase>(type.GetConstructors(Own)))
        {
            // The system's own functions have nothing to compile, and their library may belong to another system.
            if (method.IsAbstract || method.ContainsGenericParameters || method.Attributes.HasFlag(MethodAttributes.PinvokeImpl)) continue;
            RuntimeHelpers.PrepareMethod(method.MethodHandle);
        }
    }
}
