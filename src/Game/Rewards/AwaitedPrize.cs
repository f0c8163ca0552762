using Tarvo.Game.Rewards.Screens;

namespace Tarvo.Game.Rewards;

/// <summary>
/// A prize that the server pays with its answer. The answer is heard also when the screen that asked has closed by then, so that
/// the player still sees what came.
/// </summary>
sealed class AwaitedPrize
{
    readonly Listening listening = new();
    double askedAt;

    /// <summary>The balances before the request, without what reward pop-ups had counted by then.</summary>
    long chips, tarvoMoney;

    /// <summary>Not for ever: the server doesn't answer a request that it refuses.</summary>
    public bool IsDue => listening.IsActive && GameEngine.Current.Time.Now - askedAt < ConnectionManager.LongestSilence;

    /// <summary>
    /// Call it before the request goes out. Two can be on their way, so the handler hears every answer that comes in time.
    /// Where other screens ask for the same, it calls <see cref="End"/> and leaves theirs to them.
    /// </summary>
    /// <param name="money">What the request costs.</param>
    public void Await<T>(IListenable<T> channel, Action<T> onAnswer, long money = 0)
    {
        var account = GameManager.Account!;
        askedAt = GameEngine.Current.Time.Now;
        chips = account.Chip - account.CountedRewards.Chips;
        tarvoMoney = account.TarvoMoney - money - account.CountedRewards.Money;
        End();
        listening.To(channel, answer =>
        {
            if (IsDue) onAnswer(answer);
            else End();
        });
        listening.To(ServerChannels.OnConnectionLost, _ => End());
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
}
