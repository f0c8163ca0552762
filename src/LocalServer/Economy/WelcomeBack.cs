namespace Tarvo.LocalServer.Economy;

/// <summary>A gift for players who come back after a long time.</summary>
sealed class WelcomeBack : Feature<WelcomeBackNumbers>
{
    /// <summary>Clients greet a newcomer on day 1, and on the next a player who returns.</summary>
    const int DayOfReturn = 2;

    // Before the rewards go out: the lobby greets the player with it.
    protected internal override void AddAccountData(Player player, SFSObject account)
    {
        var profile = player.Profile;
        if (profile.LastSeen == 0 || Clock.EpochMs < profile.LastSeen + Numbers.After.Ms()) return;
        profile.LastSeen = Clock.EpochMs;
        Server.Get<Rewards>().Add(player, REWARD_CLAIM_TYPES.REWELCOME_REWARD, Numbers.Gift, new SFSObject().PutInt("day", DayOfReturn));
    }
}

/// <param name="After">How long the player must have been away.</param>
sealed record WelcomeBackNumbers(TimeSpan After, Product[] Gift);
