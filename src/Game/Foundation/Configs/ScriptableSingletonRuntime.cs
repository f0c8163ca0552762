using System.Reflection;

namespace Tarvo.Game.Foundation.Configs;

/// <summary>Names the entry of the configuration that a class is read from.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class ScriptablePathAttribute(string folderName, string fileName) : Attribute
{
    public string FolderName => folderName;
    public string FileName => fileName;
}

/// <summary>A part of the configuration: read when it is first asked for, and full of defaults when it has no entry.</summary>
public abstract class ScriptableSingletonRuntime<T> where T : ScriptableSingletonRuntime<T>, new()
{
    static readonly EngineLocal<T> state = new(Load);

    public static T Instance => state.Value;

    static T Load()
    {
        var path = typeof(T).GetCustomAttribute<ScriptablePathAttribute>()
            ?? throw new InvalidOperationException($"{typeof(T).Name} must have a [ScriptablePath(folderName, fileName)] attribute.");
        return Configuration.Read<T>(path.FileName);
    }
}
