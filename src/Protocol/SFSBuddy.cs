namespace Tarvo.Protocol;

/// <summary>Somebody on the own buddy list. While a buddy is offline only the variables named "$..." are known.</summary>
public sealed class SFSBuddy(int id, string name, bool isOnline) : SFSRecord(id, name)
{
    public bool IsOnline { get; set; } = isOnline;
}
