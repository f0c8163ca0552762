using Tarvo.Game.Social;

namespace Tarvo.Game.Chat;

/// <summary>From now on the server sends the lines of this channel.</summary>
public sealed class InformerSubRequest(InformerChannels channel) : AbstractSFSZoneRequest(ServerZoneCmds.SUB_INFORMER_RESPONSE)
{
    public override SFSObject Params => new SFSObject().PutInt("ch", (int)channel);
}

public sealed class InformerUnsubRequest(InformerChannels channel) : AbstractSFSZoneRequest(ServerZoneCmds.UNSUB_INFORMER_RESPONSE)
{
    public override SFSObject Params => new SFSObject().PutInt("ch", (int)channel);
}

/// <summary>New lines of a channel that everybody hears who has subscribed to it.</summary>
public sealed class BaseOfInformerResponse : ServerResponse
{
    public BaseOfInformerResponse(SFSObject o)
    {
        Channel = (InformerChannels)o.Int("ch");
        Details = o.ReadableObjects<BaseOfInformerDetail>("p", line => Channel switch
        {
            InformerChannels.SLOT_MACHINE => new SlotWinner(line),
            InformerChannels.GLOBAL_CHAT => new ChatMessage(line),
            InformerChannels.PLINKO_ONLINE => new PlinkoWinner(line),
            _ => throw new InvalidDataException($"Lines of a channel {Channel} are not known"),
        });
    }

    public InformerChannels Channel { get; }
    public IReadOnlyList<BaseOfInformerDetail> Details { get; }
}

/// <summary>A line about a player, or by one.</summary>
public abstract class BaseOfInformerDetail(SFSObject o)
{
    readonly BadgeData badge = GameManager.OnlineGameSettings?.GetBadgeInfo(o.Int("f", -1)) ?? default;

    public readonly string Name = o.Text("n", "");
    public readonly string PhotoURL = o.Text("p", "");
    public readonly int DbId = o.Int("i");

    // None without a badge.
    public string? DisplayBadge => badge.ProfileBadgeUrl;
    public string? MyChatBadge => badge.MyChatBadgeUrl;
    public string? OtherChatBadge => badge.OtherChatBadgeUrl;
}

public sealed class SlotWinner(SFSObject o) : BaseOfInformerDetail(o)
{
    public readonly long Reward = o.Long("c");
}

public sealed class PlinkoWinner(SFSObject o) : BaseOfInformerDetail(o)
{
    public readonly float HighestMultiplier = o.Float("m");
}

/// <summary>A line of the global chat.</summary>
public sealed class ChatMessage(SFSObject o) : BaseOfInformerDetail(o)
{
    public readonly int MessageId = o.Int("x", 0);

    /// <summary>Not every server numbers its lines.</summary>
    public bool HasId => MessageId != 0;

    public readonly string Message = o.Text("m", "");

    /// <summary>Also stands at the top of everybody's chat for a moment.</summary>
    public readonly bool IsMegaphoneMessage = o.Bool("t", false);
    public readonly long DateTimeMs = o.Long("d", 0); // epoch
}
