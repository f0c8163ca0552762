namespace Tarvo.Game.Lobby;

public sealed class ChallengeSettingsViewModel(SFSObject o)
{
    // Seconds.
    public readonly float PublicChallengeLifeTime = Seconds(o, "publicChallengeLifeTime", 20_000);
    public readonly float PrivateChallengeLifeTime = Seconds(o, "privateChallengeLifeTime", 20_000);
    public readonly float PublicChallengeOnScreenTime = Seconds(o, "publicChallengeOnScreenTime", 5000);
    public readonly float PrivateChallengeOnScreenTime = Seconds(o, "privateChallengeOnScreenTime", 5000);

    /// <summary>How many challenges slide into the lobby before the player leaves it.</summary>
    public readonly int PublicChallengeLimit = o.Int("publicChallengeLimit", 5);
    public readonly int PrivateChallengeLimit = o.Int("privateChallengeLimit", 5);

    /// <summary>How many buddies the player may challenge at a time.</summary>
    public readonly int MaxSendCount = o.Int("maxSendCount", 25);

    // Milliseconds.
    public readonly int SuperChallangePeriod = o.Int("superChallengePeriod", 15_000);
    public readonly int BuddyChallangePeriod = o.Int("buddyChallengePeriod", 15_000);

    public readonly int SuperChallengeUserCount = o.Int("superChallengeUserCount", 0);

    static float Seconds(SFSObject o, string key, int orElse) => DateUtils.MiliSecondsToSeconds(o.Int(key, orElse));
}
