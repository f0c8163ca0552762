namespace Tarvo.Game.Account;

/// <summary>The player who is signed in.</summary>
public sealed class AccountViewModel : ServerResponse
{
    /// <summary>Whether the player may be asked to rate the game.</summary>
    public bool CanShowRating { get; private set; }

    /// <summary>Milliseconds for which the player still has a feature.</summary>
    /// <param name="id">Which avatar or card pack; none for what there is only one of.</param>
    public long GetProductRemainingTime(PRODUCT_TYPES feature, int? id = null) => 0;
}
