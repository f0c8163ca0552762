using Tarvo.Game.Social;
using Tarvo.Game.Teams;

namespace Tarvo.Game.Account;

/// <summary>The player who is signed in.</summary>
public sealed class AccountViewModel : ServerResponse
{
    /// <summary>Whether the player may be asked to rate the game.</summary>
    public bool CanShowRating { get; private set; }

    public int DbId { get; private set; } = -1;
    public int Level { get; private set; } = 1;
    public bool IsLinkedAnySocialPlatform { get; private set; }
    public bool IsMuted { get; private set; }
    public string[] FBBuddiesIDs { get; private set; } = [];
    public List<int> ReportedGlobalMessages { get; } = [];
    public List<TarvoBuddy> Buddies { get; } = [];
    public TeamConfigViewModel TeamConfig { get; } = new(new());
    public TeamViewModel Team => field ??= new(TeamConfig);
    public TarvoBuddy? GetBuddy(int dbId) => Buddies.Find(buddy => buddy.DbId == dbId);
    public BLOCK_STATUS GetUserBlockStatus(int dbId) => BLOCK_STATUS.UNBLOCK;

    /// <summary>Milliseconds for which the player still has a feature.</summary>
    /// <param name="id">Which avatar or card pack; none for what there is only one of.</param>
    public long GetProductRemainingTime(PRODUCT_TYPES feature, int? id = null) => 0;
}
