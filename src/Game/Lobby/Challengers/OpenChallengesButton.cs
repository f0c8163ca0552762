namespace Tarvo.Game.Lobby.Challengers;

/// <summary>Counts the open challenges to public tables, and lists them when it is pressed.</summary>
sealed class OpenChallengesButton : View
{
    readonly ChallengeReceivePopover popover = new();
    readonly UIBadge badge = Badge();
    Routine? expiry;

    protected override Part[] Build() =>
    [
        Button(Plates.Quiet, Icons.SwordCross).Sized(SmallestControl, SmallestControl).Named("Challenges")
            .Hinted(T("CHALLENGE.RECEIVE.TITLE")).With(badge).With(popover).OnClick(popover.Toggle),
    ];

    protected override void OnEnable()
    {
        var receiver = GameManager.ChallengeReceiver;
        Listen<Action>(it => receiver.OnChange += it, it => receiver.OnChange -= it, Refresh);
        Refresh();
    }

    void Refresh()
    {
        badge.Count = GameManager.ChallengeReceiver.PublicChallenges.Count;
        if (popover.IsOnScreen) popover.UpdateState();
        StopRoutine(expiry);
        if (badge.Count > 0) expiry = StartRoutine(WatchExpiry());
    }

    // Nobody is told when a challenge runs out.
    IEnumerator<Wait> WatchExpiry()
    {
        do yield return Wait.RealSeconds(0.5);
        while (badge.Count == GameManager.ChallengeReceiver.PublicChallenges.Count);
        Refresh();
    }
}
