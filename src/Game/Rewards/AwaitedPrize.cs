using Tarvo.Game.Account;
using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Rewards;

/// <summary>
/// A prize that the server pays with its answer. The answer is heard also when the screen that asked has closed by then, so that
/// the player still sees what came.
/// </summary>
sealed class AwaitedPrize
{
    readonly Listening listening = new();
    AbstractSFSZoneRequest? request;
    double askedAt;

    /// <summary>The balances without the prize, and without what reward pop-ups had counted by then.</summary>
    long chips, tarvoMoney;

    /// <summary>Not for ever: the server doesn't answer a request that it refuses.</summary>
    public bool IsDue => listening.IsActive && GameEngine.Current.Time.Now - askedAt < ConnectionManager.LongestSilence;

    /// <summary>
    /// Sends the request. Two can be on their way, so the handler hears every answer that comes in time.
    /// Where other screens ask for the same, it calls <see cref="End"/> and leaves theirs to them.
    /// </summary>
    public void Ask<T>(AbstractSFSZoneRequest request, IListenable<T> channel, Action<T> onAnswer)
    {
        this.request = request;
        askedAt = GameEngine.Current.Time.Now;
        End();
        listening.To(channel, answer =>
        {
            if (IsDue) onAnswer(answer);
            else End();
        });
        listening.To(ServerChannels.OnConnectionLost, OnConnectionLost);
        listening.To(ServerChannels.OnServerStateChanged, _ => askedAt = GameEngine.Current.Time.Now); // it is asked again
        listening.To(AccountChannels.OnAnotherPlayer, _ => End());
        request.Send();
        var account = GameManager.Account!; // what it costs is counted from now on
        chips = account.Chip - account.CountedRewards.Chips;
        tarvoMoney = account.TarvoMoney - account.CountedRewards.Money;
    }

    public void End() => listening.Dispose();

    /// <summary>The pop-up. Its counters start at the balances without this prize.</summary>
    public RewardClaimMenu.Args ClaimOf(IReadOnlyList<ProductItem> prize)
    {
        var account = GameManager.Account!;
        var counted = account.CountedRewards;
        // The balances mostly get the prize just after the answer. Until then they tell what the player has spent meanwhile.
        return new(prize, Math.Min(chips + counted.Chips, account.Chip), Math.Min(tarvoMoney + counted.Money, account.TarvoMoney));
    }

    /// <summary>A request that must arrive goes out again after the next sign-in, which begins to count anew.</summary>
    void OnConnectionLost(ConnectionLostViewModel _)
    {
        if (!ConnectionManager.Instance.IsWaiting(request!))
        {
            End();
            return;
        }
        var counted = GameManager.Account!.CountedRewards;
        (chips, tarvoMoney) = (chips + counted.Chips, tarvoMoney + counted.Money);
    }
}
