namespace Tarvo.LocalServer.Lobby;

/// <summary>The rules by which things open by themselves in the lobby.</summary>
sealed class Popups : Feature<PopupNumbers>
{
    /// <summary>For tests: only these kinds are offered to who signs in from now on. None offers all.</summary>
    public IReadOnlyCollection<AUTO_LB>? Only { get; set; }

    public SFSArray Rules => Numbers.Rules.Where(rule => Offers(rule.Reason)).Select(rule => new SFSObject()
        .PutInt("reason", (int)rule.Reason)
        .PutText("gi", rule.Group)
        .PutInt("sessionShowCount", rule.PerSession)
        .PutInt("sameTimeShowCount", rule.PerVisit)
        .PutArray("gcr", new SFSArray().AddObject(new SFSObject().PutFloat("cr", 1).PutLong("g", rule.Pause.Ms())))).ToSFSArray();

    public bool Offers(AUTO_LB kind) => Only?.Contains(kind) != false && Numbers.Rules.Any(rule => rule.Reason == kind);
}

/// <param name="Rules">In the order in which they are tried.</param>
sealed record PopupNumbers(Popup[] Rules);

/// <param name="PerVisit">It only opens while fewer of its group have opened since the player came to the lobby.</param>
sealed record Popup(AUTO_LB Reason, string Group, int PerVisit, int PerSession, TimeSpan Pause);
