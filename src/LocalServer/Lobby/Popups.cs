namespace Tarvo.LocalServer.Lobby;

/// <summary>The rules by which things open by themselves in the lobby.</summary>
sealed class Popups : Feature<PopupNumbers>
{
    /// <summary>For tests: these kinds and no others are offered, also to a newcomer, to whoever signs in from now on.</summary>
    public IReadOnlyCollection<AUTO_LB>? Only { get; set; }

    public SFSArray RulesFor(Player player) => Offered(player).Select(rule => new SFSObject()
        .PutInt("reason", (int)rule.Reason)
        .PutText("gi", rule.Group)
        .PutInt("gf", rule.ForNewcomers ? 0 : GamesLeft(player, Numbers.GamesFirst))
        .PutInt("sessionShowCount", rule.PerSession)
        .PutInt("sameTimeShowCount", rule.PerVisit)
        .PutInt("tl", Numbers.TimesRemembered)
        .PutArray("gcr", new[] { Gap(Numbers.IgnoredUpTo, rule.PauseWhenIgnored ?? rule.Pause), Gap(1, rule.Pause) }.ToSFSArray())).ToSFSArray();

    public bool Offers(Player player, AUTO_LB kind) => Offered(player).Any(rule => rule.Reason == kind);

    /// <summary>Whether the player still has the first games in peace, of whatever kind. The second day ends that too.</summary>
    public bool IsNewcomer(Player player) => Only == null && Clock.DayOf(player.Profile.Joined) == Clock.Day
        && Server.Get<Statistics>().FinishedOfAnyKind(player) < Numbers.GamesFirst;

    /// <summary>
    /// How many more games at a table or without a server a newcomer plays before that many of any kind are finished. Clients count
    /// those themselves, but not the mini-games.
    /// </summary>
    public int GamesLeft(Player player, int gamesFirst) =>
        IsNewcomer(player) ? Math.Max(0, gamesFirst - Server.Get<Statistics>().MiniGames(player)) : 0;

    public void NoteMiniGame(Player player)
    {
        if (Only == null && Server.Get<Statistics>().MiniGames(player) <= Numbers.GamesFirst)
            player.Send(SET_GAME_SETTINGS, SignInAnswer.Settings(Server, player));
    }

    static SFSObject Gap(float share, TimeSpan pause) => new SFSObject().PutFloat("cr", share).PutLong("g", pause.Ms());

    IEnumerable<Popup> Offered(Player player) =>
        Numbers.Rules.Where(rule => Only?.Contains(rule.Reason) ?? player.Profile.Level >= rule.FromLevel);
}

/// <param name="TimesRemembered">The client remembers of so many times whether the player used what had opened.</param>
/// <param name="IgnoredUpTo">The share of those times up to which it counts as ignored.</param>
/// <param name="GamesFirst">
/// So many games a newcomer finishes on the first day before anything opens that isn't for newcomers, and before computer players come up.
/// </param>
/// <param name="Rules">In the order in which they are tried.</param>
sealed record PopupNumbers(int TimesRemembered, float IgnoredUpTo, int GamesFirst, Popup[] Rules);

/// <param name="PerVisit">It only opens while fewer of its group have opened since the player came to the lobby.</param>
/// <param name="PauseWhenIgnored">In place of the usual pause, when the player has closed it the last times without using it.</param>
/// <param name="FromLevel">The level at the sign-in from which it is offered.</param>
sealed record Popup(
    AUTO_LB Reason, string Group, int PerVisit, int PerSession, TimeSpan Pause, TimeSpan? PauseWhenIgnored = null, int FromLevel = 0,
    bool ForNewcomers = false);
