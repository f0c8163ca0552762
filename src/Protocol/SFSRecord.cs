namespace Tarvo.Protocol;

/// <summary>What users, rooms and buddies share: an id, a name and variables.</summary>
public abstract class SFSRecord(int id, string name)
{
    readonly Dictionary<string, SFSVariable> variables = [];

    public int Id { get; } = id;
    public string Name { get; } = name;
    public IReadOnlyCollection<SFSVariable> Variables => variables.Values;

    public bool Has(string variable) => variables.ContainsKey(variable);
    public SFSVariable? Variable(string variable) => variables.GetValueOrDefault(variable);

    /// <summary>Changes this record only; nobody is told. A variable without a value is taken away.</summary>
    public void Set(SFSVariable variable)
    {
        if (variable.Type == SFSVariableType.NULL) variables.Remove(variable.Name);
        else variables[variable.Name] = variable;
    }
}
