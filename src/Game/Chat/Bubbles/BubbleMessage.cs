namespace Tarvo.Game.Chat.Bubbles;

/// <summary>Receives what the player writes into a list of bubbles.</summary>
public interface IBubbleMessaging
{
    /// <param name="messageCount">The rows in the list before this message.</param>
    void SendMessage(string message, int messageCount);
}

/// <summary>A message as a list of bubbles shows it.</summary>
/// <param name="Date">UTC.</param>
public sealed record BubbleMessage(int DbId, string Name, string Photo, DateTime Date, string Text)
{
    public int MessageId { get; init; } = -1;

    /// <summary>Whether it may join the bubble of the same sender's message before it.</summary>
    public bool CanMerge { get; init; } = true;

    /// <summary>A light surface in place of the usual one; the text on it is dark.</summary>
    public VectorSprite? Background { get; init; }

    /// <summary>The tail that belongs to <see cref="Background"/>.</summary>
    public VectorSprite? Pointer { get; init; }

    public string? BadgeUrl { get; init; }
    public string? ChatBadgeUrl { get; init; }

    public bool IsSenderMe => DbId == GameManager.Account?.DbId;
}
