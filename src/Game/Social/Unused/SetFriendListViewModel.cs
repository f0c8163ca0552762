/*
 * Reads the friends under "people" into a list while it is being constructed, one entry for each
 * object.
 */
namespace Tarvo.Game.Social.Unused;

/// <summary>The player's friends from the linked network who have the game.</summary>
public sealed class SetFriendListViewModel(SFSObject o) : ServerResponse
{
    public readonly IReadOnlyList<People> Peoples = o.Objects("people", friend => new People(friend));

    /// <summary>
    /// Its parameter is the friend's own object and hides the outer one of the same name.
    /// </summary>
    public sealed class People(SFSObject o)
    {
        public readonly int Coin = o.Int("coin");
        public readonly int DbId = o.Int("dbId");
        public readonly string? ProfilePhoto = o.Text("profilePhoto");
        public readonly string? Name = o.Text("name");
        public readonly int Level = o.Int("level");
    }
}
