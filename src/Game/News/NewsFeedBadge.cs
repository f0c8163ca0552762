namespace Tarvo.Game.News;

/// <summary>The bell with a number: how many watch the player's table, and how many challenges are open to everybody.</summary>
public sealed class NewsFeedBadge : IDisposable
{
    readonly Listening listening = new();

    public NewsFeedBadge()
    {
        listening.To(ServerChannels.OnUserEnterRoom, _ => RaiseChange());
        listening.To(ServerChannels.OnUserExitRoom, _ => RaiseChange());
        listening.To(ServerChannels.OnSpectatorToPlayer, _ => RaiseChange());
        GameManager.ChallengeReceiver.OnChange += RaiseChange;
    }

    /// <summary>The numbers may be others now.</summary>
    public event Action? OnChange;

    public int SpectatorCount => RoomParser.MyCurrentRoomSpectatorList.Count;
    public int ChallengeCount => GameManager.ChallengeReceiver.PublicChallenges.Count;
    public int TotalCount => SpectatorCount + ChallengeCount;

    public void Dispose()
    {
        listening.Dispose();
        GameManager.ChallengeReceiver.OnChange -= RaiseChange;
    }

    void RaiseChange() => OnChange?.Invoke();
}
