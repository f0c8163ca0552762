namespace Tarvo.Protocol;

/// <summary>Something that happened on the connection: a type text and parameters by name.</summary>
public sealed class SFSEvent(string type, params (string Name, object? Value)[] parameters)
{
    public string Type { get; } = type;

    public object? this[string name]
    {
        get
        {
            foreach (var parameter in parameters)
            {
                if (parameter.Name == name) return parameter.Value;
            }
            return null;
        }
    }

    public bool Has(string name) => this[name] != null;

    /// <summary>Zero or none when missing; a parameter of another type throws.</summary>
    public T? Get<T>(string name) => this[name] is { } value ? (T)value : default;
}
