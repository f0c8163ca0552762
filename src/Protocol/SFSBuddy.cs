namespace Tarvo.Protocol;

/// <summary>Somebody on the own buddy list. While a buddy is offline only the variables named "$..." are known.</summary>
public sealed class SFSBuddy(int id, string name, bool isOnline) : SFSRecord(id, name)
{
    public bool IsOnline { get; private set; } = isOnline;

    public void SetOnline(bool online)
    {
        IsOnline = online;
        if (online) return;
        foreach (var variable in Variables.Where(variable => !variable.Name.StartsWith('$')).ToArray())
            Set(SFSVariable.None(variable.Name));
    }
}
