/*
 * Takes the values of buddy events out of the SFSEvent at construction, so listeners get typed
 * members and the event itself isn't kept.
 */
using System.Diagnostics.CodeAnalysis;

namespace Tarvo.Game.Server.Rooms;

public sealed class BuddyAddRemoveViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSBuddy Buddy = e.Get<SFSBuddy>("buddy")!;
}

public sealed class BuddyOnlineStateChangeViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSBuddy? Buddy = e.Get<SFSBuddy>("buddy");

    /// <summary>
    /// Test this before using Buddy: only on false does the compiler take Buddy as not null, and
    /// nothing checks that at run time.
    /// </summary>
    [MemberNotNullWhen(false, nameof(Buddy))]
    public bool IsItMe { get; } = e.Get<bool>("isItMe");
}

public sealed class BuddyVariablesUpdateViewModel(SFSEvent e) : ServerResponse
{
    public readonly SFSBuddy? Buddy = e.Get<SFSBuddy>("buddy");
    /// <summary>
    /// A missing list becomes an empty one, which makes IsInGameTableUpdated false.
    /// </summary>
    public readonly IReadOnlyCollection<string> ChangedVars = e.Get<IReadOnlyCollection<string>>("changedVars") ?? [];

    [MemberNotNullWhen(false, nameof(Buddy))]
    public bool IsItMe { get; } = e.Get<bool>("isItMe");

    public bool IsInGameTableUpdated => ChangedVars.Contains(BuddyVariableNames.GAME_ROOM_ID);
}
