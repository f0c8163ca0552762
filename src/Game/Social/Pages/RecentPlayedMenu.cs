/*
 * Lists recent table partners and fetches them anew when the list at hand is missing or too old.
 * UpdateState either shows the account's list or drops it and sends a request; the answer arrives
 * through OnSetRecentPlayed and leads back into UpdateState, which then finds the list.
 */
using Tarvo.Game.Notifications;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Tables.Messages;

namespace Tarvo.Game.Social.Pages;

/// <summary>Those with whom the player has shared a table of late.</summary>
public sealed class RecentPlayedMenu : BaseNotificationMenu
{
    /// <summary>Seconds after a request for which its list is shown again.</summary>
    const double FreshSeconds = 30;

    InfinityScrollView<RecentPlayedItem> list = null!;
    StatusView status = null!;
    UIUpdaterByState uiUpdater = null!;
    /// <summary>
    /// Makes the first visit ask the server, even if the account already holds a list.
    /// </summary>
    double lastRequestTime = double.NegativeInfinity;

    protected override Part[] Build()
    {
        list = ScrollList(() => new RecentPlayedItem(), BaseOfNotificationItem.RowHeight, columns: 2).Named("RecentPlayers");
        status = WithStatus(list, EmptyNote(Things.Tea, T("SOCIALIZING.NO_RECENT_PLAYERS"))).Fill();
        status.Retried += UpdateState;
        uiUpdater = new(status, LinkAccountNote().Fill());
        return [uiUpdater.Stack().Fill()];
    }

    protected override void OnShow()
    {
        base.OnShow();
        Listen(SocialChannels.OnSetRecentPlayed, UpdateState);
        Listen(TableChannels.OnFinishGame, UpdateState);
        Listen(SocialChannels.OnPeopleChanged, list.Refresh);
        Listen(NotificationChannels.OnAddInfoNotification, list.Refresh);
        this.ListenToVariables(UpdateState, UserVariableNames.LINKED_ACCOUNTS);
        this.StartEvery(TimeAgo.Moment, list.Refresh);
        // The base class only resets edit mode, which draws nothing here, so the first fill is
        // made explicitly.
        UpdateState();
    }

    void UpdateState()
    {
        uiUpdater.State = Account.IsLinkedAnySocialPlatform ? 0 : 1;
        if (!Account.IsLinkedAnySocialPlatform) return;
        // Age counts from the sending, not from the answer: a list requested at second 100 is
        // shown until 130, and an update at 131 asks again.
        if (Account.RecentPlayedPlayers is { } recent && Engine.Time.Real <= lastRequestTime + FreshSeconds)
        {
            list.Show(recent.Players, (row, player) => row.ShowPlayer(player));
            status.ShowContent(list.Count);
            return;
        }
        // The old list is dropped as the new time is set. Left in place, it would pass for fresh
        // at the next update, before the answer is there.
        status.ShowLoading();
        (Account.RecentPlayedPlayers, lastRequestTime) = (null, Engine.Time.Real);
        new RecentPlayedRequest().Send();
    }
}
