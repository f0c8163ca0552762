namespace Tarvo.Protocol;

/// <summary>The own buddies. The server keeps the list; it is empty until <see cref="Inited"/>.</summary>
public sealed class SFSBuddyList
{
    readonly List<SFSBuddy> buddies = [];

    public bool Inited { get; private set; }
    public IReadOnlyList<SFSBuddy> BuddyList => buddies;

    public SFSBuddy? Find(string name) => buddies.Find(buddy => buddy.Name == name);

    internal void Init(IEnumerable<SFSBuddy> all)
    {
        buddies.Clear();
        buddies.AddRange(all);
        Inited = true;
    }

    internal void Add(SFSBuddy buddy)
    {
        buddies.RemoveAll(known => known.Name == buddy.Name);
        buddies.Add(buddy);
    }

    internal void Remove(SFSBuddy buddy) => buddies.Remove(buddy);
}
