using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Lobby;

/// <summary>The challenges that the player can still take up: the private ones, the newest first, then those to everybody.</summary>
public sealed class ChallengeReceiveManager
{
    readonly List<ReceiveChallengeViewModel> challenges = [];

    public ChallengeReceiveManager()
    {
        LobbyChannels.OnReceiveChallenge.AddListenerToFirst(Add);
        LobbyChannels.OnAcceptChallenge.AddListenerToFirst(request => Remove(request.ReceivedChallenge));
        LobbyChannels.OnRejectChallenge.AddListenerToFirst(request => Remove(request.Challenge));
        LobbyChannels.OnWithdrawChallenge.AddListener(withdrawal => Withdraw(withdrawal.ChallengerDbId));
        TableChannels.OnStartNewGame.AddListenerToFirst(_ => Clear());
        ServerChannels.OnConnectionLost.AddListenerToFirst(_ => Clear());
    }

    /// <summary>A challenge has come or gone. One whose time is over goes silently.</summary>
    public event Action? OnChange;

    public IReadOnlyList<ReceiveChallengeViewModel> Challenges => challenges.FindAll(IsOpen);
    public IReadOnlyList<ReceiveChallengeViewModel> PrivateChallenges => challenges.FindAll(it => it.IsPrivate && IsOpen(it));
    public IReadOnlyList<ReceiveChallengeViewModel> PublicChallenges => challenges.FindAll(it => !it.IsPrivate && IsOpen(it));

    /// <summary>Until the challenge is over.</summary>
    public static double SecondsLeft(ReceiveChallengeViewModel challenge)
    {
        const float UsualLifeTime = 20;
        var settings = GameManager.OnlineGameSettings?.ChallengeSettings;
        var lifeTime = (challenge.IsPrivate ? settings?.PrivateChallengeLifeTime : settings?.PublicChallengeLifeTime) ?? UsualLifeTime;
        return challenge.ReceiveTime + lifeTime - GameEngine.Current.Time.Real;
    }

    // The player may have blocked the challenger since, or want no challenges any more.
    static bool IsOpen(ReceiveChallengeViewModel challenge) => !challenge.IsResponseBlocked && SecondsLeft(challenge) > 0;

    void Add(ReceiveChallengeViewModel challenge)
    {
        challenges.RemoveAll(it => !IsOpen(it));
        challenges.Insert(challenge.IsPrivate ? 0 : challenges.Count, challenge);
        OnChange?.Invoke();
    }

    void Remove(ReceiveChallengeViewModel answered)
    {
        if (challenges.Remove(answered)) OnChange?.Invoke();
    }

    void Withdraw(int challengerDbId)
    {
        foreach (var challenge in challenges.FindAll(it => it.ChallengerDbId == challengerDbId))
            new RejectChallengeRequest(challenge).Send();
    }

    void Clear()
    {
        challenges.Clear();
        OnChange?.Invoke();
    }
}
