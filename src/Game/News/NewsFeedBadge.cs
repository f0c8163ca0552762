namespace Tarvo.Game.News;

/// <summary>
/// Counts for a bell how many challenges are open to everybody and how many watch the player's table, and rings it now and then
/// while there are any. What has no box to be shown in is not counted.
/// </summary>
public sealed class NewsFeedBadge(UIRect bell) : Component
{
    const double SecondsBetweenRings = 8;

    int challengeCount, spectatorCount, totalCount;
    Routine? expiry, ringing;

    public Action<int>? ChallengeBadge { get; init; }
    public Action<int>? SpectatorBadge { get; init; }

    static int OpenChallenges => GameManager.ChallengeReceiver.PublicChallenges.Count;

    protected override void OnEnable()
    {
        if (SpectatorBadge != null)
        {
            this.Listen(ServerChannels.OnUserEnterRoom, UpdateSpectatorBadge);
            this.Listen(ServerChannels.OnUserExitRoom, UpdateSpectatorBadge);
            this.Listen(ServerChannels.OnSpectatorToPlayer, UpdateSpectatorBadge);
            UpdateSpectatorBadge();
        }
        if (ChallengeBadge == null) return;
        var receiver = GameManager.ChallengeReceiver;
        this.Listen<Action>(it => receiver.OnChange += it, it => receiver.OnChange -= it, UpdateChallengeBadge);
        UpdateChallengeBadge();
    }

    // Who still waits when the bell is back in sight makes it ring again.
    protected override void OnDisable() => totalCount = 0;

    void UpdateSpectatorBadge()
    {
        spectatorCount = GameManager.GameStatus == GAME_STATUSES.ONLINE ? RoomParser.MyCurrentRoomSpectatorList.Count : 0;
        SpectatorBadge!(spectatorCount);
        UpdateTotalBadgeCount();
    }

    void UpdateChallengeBadge()
    {
        ChallengeBadge!(challengeCount = OpenChallenges);
        UpdateTotalBadgeCount();
        StopRoutine(expiry);
        if (challengeCount > 0) expiry = StartRoutine(WatchExpiry());
    }

    // Nobody is told when a challenge runs out.
    IEnumerator<Wait> WatchExpiry()
    {
        do yield return Wait.RealSeconds(0.5);
        while (challengeCount == OpenChallenges);
        UpdateChallengeBadge();
    }

    void UpdateTotalBadgeCount()
    {
        var before = totalCount;
        totalCount = challengeCount + spectatorCount;
        if (totalCount == 0) StopRoutine(ringing);
        if (totalCount <= before) return;
        Ring();
        StopRoutine(ringing);
        ringing = this.StartEvery(Wait.Seconds(SecondsBetweenRings), Ring);
    }

    void Ring()
    {
        Tween.CompleteAll(bell);
        bell.PunchRotation(new(0, 0, 14), 0.7, swings: 6);
    }
}
