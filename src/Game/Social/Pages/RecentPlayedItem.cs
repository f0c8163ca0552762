/*
 * Shows one recent table partner with chips, game type and a button to add them or to accept their
 * request. ShowPlayer fills the row from an entry of the list, and ShowBuddy replaces the chips
 * with the buddy's own. Facts and StrangerActions create the controls that ShowPlayer sets, so the
 * row has to be built before it is filled.
 */
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Social.Pages;

/// <summary>Somebody with whom the player has shared a table.</summary>
public sealed class RecentPlayedItem : BaseOfSocializingItem
{
    /// <summary>
    /// In the order of the buttons in StrangerActions: the value picks the button to show.
    /// </summary>
    enum UI_ADD_BUDDY_STATES { ADD_BUDDY, ACCEPT_BUDDY }

    readonly Label gameTypeText = Label("", 22, color: Palette.SoftBlue).Cuttable().Grow();
    AmountLabel chips = null!;
    Button addBuddyBtn = null!;
    UIUpdaterByState addBuddyStates = null!;
    RecentPlayedPlayer player = null!;

    /// <summary>
    /// Searched anew at each read, so it follows the row's present player and turns null once the
    /// request is gone.
    /// </summary>
    BuddyRequestViewModel? Request => GameManager.Notifications!.FriendRequest.Requests.Find(request => request.SenderDbId == DbId);

    public void ShowPlayer(RecentPlayedPlayer player)
    {
        (this.player, chips.Amount, gameTypeText.Words) = (player, player.Chip, T(player.GameType));
        ShowPlayer(player.UserId, player.FirstName, player.ProfilePhoto, player.DisplayBadge, player.Level, TimeAgo.Of(player.EndDate));
        // Comes after the row is filled, since DbId has to be that of the new player. Nobody can
        // be asked twice, nor while muted, blocked or reported.
        addBuddyBtn.Interactable = !player.IsBuddyRequestAlreadySend && !KnownPlayers.BlockStatusOf(DbId).IsBlocked();
        // Somebody who has already asked is accepted instead of being sent a request in return.
        addBuddyStates.SetState(Request == null ? UI_ADD_BUDDY_STATES.ADD_BUDDY : UI_ADD_BUDDY_STATES.ACCEPT_BUDDY);
    }

    /// <summary>Of a buddy more is known than the list says.</summary>
    public override void ShowBuddy(TarvoBuddy buddy)
    {
        base.ShowBuddy(buddy);
        // Overwrites the amount from the recent entry, so ShowPlayer sets its own amount first.
        chips.Amount = buddy.Chip;
    }

    protected override Part[] Facts() => [chips = Chips(0, 22), gameTypeText];

    protected override Part[] Actions() =>
        [ActionButton(Plates.Quiet, Icons.ChartBar, "SOCIALIZING.COMPARE", OnStatsBtnClicked), .. base.Actions()];

    protected override Part StrangerActions()
    {
        addBuddyStates = new(
            addBuddyBtn = ActionButton(Plates.Blue, Icons.AccountPlus, "MINI_PROFILE.ADD_BUDDY", OnAddBuddyBtnClicked),
            ActionButton(Plates.Green, Icons.AccountCheck, "SOCIALIZING.ACCEPT", OnAcceptBtnClicked));
        return addBuddyStates.Stack();
    }

    void OnStatsBtnClicked() => MenuManager.NavigateTo(Menus.Statistics, new StatisticsMenu.Args(DbId));

    /// <summary>
    /// Disables the button at once and also marks the entry: the next refresh fills the row from
    /// the entry and would otherwise enable the button again.
    /// </summary>
    void OnAddBuddyBtnClicked()
    {
        new AddBuddyRequest(DbId).Send();
        (addBuddyBtn.Interactable, player.IsBuddyRequestAlreadySend) = (false, true);
    }

    void OnAcceptBtnClicked()
    {
        // The request may have gone since the row was filled; then the click does nothing.
        if (Request is not { } request) return;
        player.IsBuddyRequestAlreadySend = true; // there is nothing left to ask while the server makes the two buddies
        new SetBuddyRequestResultRequest(SetBuddyRequestResultRequest.RESULTS.ACCEPT, request.Id).Send();
    }
}
