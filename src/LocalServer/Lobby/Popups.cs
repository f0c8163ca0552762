namespace Tarvo.LocalServer.Lobby;

/// <summary>The rules by which things open by themselves in the lobby.</summary>
sealed class Popups : Feature<PopupNumbers>
{
    /// <summary>For tests: these kinds and no others are offered, at any level, to whoever signs in from now on.</summary>
    public IReadOnlyCollection<AUTO_LB>? Only { get; set; }

    public SFSArray RulesFor(Player player) => Offered(player).Select(rule => new SFSObject()
        .PutInt("reason", (int)rule.Reason)
        .PutText("gi", rule.Group)
        .PutInt("sessionShowCount", rule.PerSession)
        .PutInt("sameTimeShowCount", rule.PerVisit)
        .PutArray("gcr", new SFSArray().AddObject(new SFSObject().PutFloat("cr", 1).PutLong("g", rule.Pause.Ms())))).ToSFSArray();

    public bool Offers(Player player, AUTO_LB kind) => Offered(player).Any(rule => rule.Reason == kind);

    IEnumerable<Popup> Offered(Player player) =>
        Numbers.Rules.Where(rule => Only?.Contains(rule.Reason) ?? player.Profile.Level >= rule.FromLevel);
}

/// <param name="Rules">In the order in which they are tried.</param>
sealed record PopupNumbers(Popup[] Rules);

/// <param name="PerVisit">It only opens while fewer of its group have opened since the player came to the lobby.</param>
/// <param name="FromLevel">The level at the sign-in from which it is offered.</param>
sealed record Popup(AUTO_LB Reason, string Group, int PerVisit, int PerSession, TimeSpan Pause, int FromLevel = 0);
