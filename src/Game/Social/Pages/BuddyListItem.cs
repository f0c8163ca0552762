using Tarvo.Game.Social.Rows;
using static Tarvo.Game.Social.SetBuddyRequestResultRequest;

namespace Tarvo.Game.Social.Pages;

/// <summary>A row of the buddy list: a buddy, or somebody who asks to become one.</summary>
public sealed class BuddyListItem : BaseOfSocializingItem
{
    AmountLabel chips = null!;
    UIUpdaterByState answerStates = null!;

    /// <summary>None while the row shows a buddy.</summary>
    public BuddyRequestViewModel? FriendNotification { get; private set; }

    public SendChipComponent SendChipComp { get; } = new();

    public bool IsNew => TarvoBuddyArg != null && GameManager.Notifications!.FriendRequest.IsNewBuddy(DbId);

    /// <summary>Friends from the network and the chat bot can't be removed here.</summary>
    public override bool IsToggleSeen
    {
        set => base.IsToggleSeen = value && TarvoBuddyArg is null or { IsNpc: false, Source: BUDDY_SOURCES.GAME };
    }

    public override void ShowBuddy(TarvoBuddy buddy)
    {
        FriendNotification = null;
        base.ShowBuddy(buddy);
        SendChipComp.UpdateGift(buddy.DbId, buddy.Name);
        chips.Object.SetActive(!buddy.IsNpc);
        (chips.Amount, IsHighlighted) = (buddy.Chip, false);
    }

    public void ShowRequest(BuddyRequestViewModel request)
    {
        if (FriendNotification != request) answerStates.State = 0; // one that was accepted waits on
        FriendNotification = request;
        ShowStranger(request.SenderDbId, request.SenderName, request.SenderImage, request.SenderBadge, level: 0,
            T("SOCIALIZING.ASKED", TimeAgo.Of(request.SentDate.ToUniversalTime())));
        chips.Object.SetActive(false);
        IsHighlighted = true;
        UpdateHasMessage();
    }

    /// <summary>The request is accepted, and the server hasn't made the two buddies yet.</summary>
    public void InProgressItem() => answerStates.State = 1;

    protected override void UpdateHasMessage()
    {
        base.UpdateHasMessage();
        BadgeCount = FriendNotification != null ? 1 : (IsNew ? 1 : 0) + (HasUnreadMessage ? 1 : 0);
        BadgeText = FriendNotification != null ? "SOCIALIZING.ANSWER" : IsNew ? "NEW" : "SOCIALIZING.READ";
    }

    protected override Part[] Facts() => [chips = Chips(0, 22), .. base.Facts()];

    protected override Part OfflineAction() => SendChipComp;

    protected override Part StrangerActions()
    {
        Part buttons = Row(
            ActionButton(Plates.Red, Icons.CloseThick, "SOCIALIZING.REJECT", () => Answer(RESULTS.REJECT)),
            ActionButton(Plates.Green, Icons.CheckBold, "SOCIALIZING.ACCEPT", () => Answer(RESULTS.ACCEPT))).Gaps(12);
        Part waiting = Spinner();
        answerStates = new(buttons, waiting);
        return Row(buttons, waiting);
    }

    void Answer(RESULTS result) => new SetBuddyRequestResultRequest(result, FriendNotification!.Id).Send();
}
