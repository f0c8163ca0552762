/*
 * Tracks which friends are offered, which of them the search finds and which are ticked, and turns
 * the ticked ones into an invitation. OnEnable resets this and calls Load; ShowFriends then
 * derives the offered list from the fetched friends, and changes of search or ticks end in
 * ShowCounts. Inviting takes two steps: the network's dialog answers OnFBInvitationComplete, which
 * sends a SetInvitationRequest, and the channels joined in OnEnable report the success. The
 * loading cover stays up from the click until that report or a failure.
 */
using Tarvo.Game.Platform.Social;
using static Tarvo.Game.Platform.Social.FacebookFriendsViewModel;

namespace Tarvo.Game.Social.Invitations;

/// <summary>
/// Invites friends of the social network, for a reward after every so many. It is no screen of its own: another one holds it.
/// This file has the choosing and sending; FBInvitationMenu.Loading.cs fetches the friends.
/// </summary>
public sealed partial class FBInvitationMenu : BaseTarvoMonoBehaviour
{
    public enum UI_STATES { LOADING, CONNECTION_ERROR, NEED_FB_PERMISSION, NO_FB_FRIEND, NO_INVITABLE_FRIEND_TODAY, NEED_FB_LOGIN, READY }

    /// <summary>
    /// Independent of the search: a ticked friend stays in here while the search hides him.
    /// </summary>
    readonly HashSet<Friend> selected = [];
    List<Friend> invitableFriends = [];

    public UI_STATES State => states.State;

    /// <summary>Those whom the search leaves: "select all" means them.</summary>
    List<Friend> FoundFriends => invitableFriends.FindAll(friend => friend.FirstName.Finds(search.Text));

    /// <summary>
    /// Limits one request, not the selection. Of 60 ticked friends 50 go out, and the other 10 stay
    /// ticked for the next click.
    /// </summary>
    static int MaxSendInvitationOneTime => GameConfigs.Instance.Store == STORES.WINDOWS_STORE ? 25 : 50;
    static InvitationSettingsViewModel InvitationSettings => OnlineSettings.InvitationSettings;
    static FacebookInvitationDataViewModel InvitationData => Account.FBInvitation;
    /// <summary>
    /// With 50 needed and 12 counted, 38 remain; 60 counted gives 0 and not -10.
    /// </summary>
    static int InvitationCountForReward => Math.Max(0, InvitationSettings.FriendCountForReward - InvitationData.NotClaimedInvitationCount);

    protected override void OnEnable()
    {
        Listen(SocialChannels.OnSetInvitation, InvitationCompleteWithSuccess);
        Listen(SocialChannels.OnSetInvitedFriendReward, InvitationCompleteWithSuccess);
        selected.Clear();
        invitableFriends = [];
        search.Text = "";
        reward.Picture = Treasures.Of(InvitationSettings.FriendRewardType);
        reward.Amount = InvitationSettings.FriendReward;
        ShowCounts();
        Load();
        // A reward that came while the menu was off found no listener here, so it is announced
        // now.
        if (InvitationData.FBInvitationReward != null) InvitationCompleteWithSuccess();
    }

    void ShowFriends()
    {
        if (facebookFriends is not { Friends: var friends }) return;
        // A friend who comes with a later page joins a selection of everybody.
        var isAllSelected = selectAll.IsOn && search.IsEmpty;
        // Pages may repeat a friend, hence Distinct. Invited friends are matched by name because
        // that set holds names, not ids.
        invitableFriends = [.. friends.Distinct().Where(friend => !InvitationData.InvitedFriendList.Contains(friend.Name))];
        states.State = friends.Count == 0 ? UI_STATES.NO_FB_FRIEND
            : invitableFriends.Count == 0 ? UI_STATES.NO_INVITABLE_FRIEND_TODAY
            : UI_STATES.READY;
        // Needed although the text is the same: it fills the grid from the new list. It also
        // updates the select-all box, which goes off when a new page brings unticked friends, so
        // the box was read beforehand.
        OnSearchTextChanged(search.Text);
        if (isAllSelected) OnSelectAllToggleValueChange(true);
    }

    void OnSearchTextChanged(string text)
    {
        var found = FoundFriends;
        grid.Show(found, (item, friend) => item.Show(friend, selected.Contains(friend)));
        nobodyFound.Object.SetActive(found.Count == 0);
        clear.Object.SetActive(text != "");
        ShowCounts();
    }

    void OnClearTextBtnClicked()
    {
        search.Text = "";
        OnSearchTextChanged("");
    }

    void OnSelectedFriendChange(Friend friend, bool isSelected)
    {
        if (isSelected) selected.Add(friend);
        else selected.Remove(friend);
        ShowCounts();
    }

    void OnSelectAllToggleValueChange(bool isOn)
    {
        // Only found friends are touched: when the search leaves 3 of 10, clearing the box keeps
        // the ticks of the other 7.
        if (isOn) selected.UnionWith(FoundFriends);
        else selected.ExceptWith(FoundFriends);
        grid.Refresh();
        ShowCounts();
    }

    void ShowCounts()
    {
        remaining.Words = T("FB_INVITE.REMAINING", InvitationCountForReward);
        selectedText.Words = T("FB_INVITE.SELECTED", Math.Min(MaxSendInvitationOneTime, selected.Count), InvitationCountForReward);
        // TrueForAll is true for an empty list, so the count is checked first and the box stays
        // off when nobody is found. A change that wasn't quiet would run the select-all handler
        // and alter the selection.
        selectAll.SetQuietly(FoundFriends is { Count: > 0 } found && found.TrueForAll(selected.Contains));
        invite.Interactable = selected.Count > 0;
    }

    void OnInviteBtnClicked()
    {
        // Taken from the whole offered list, so ticked friends whom the search hides are invited
        // too.
        Friend[] batch = [.. invitableFriends.Where(selected.Contains).Take(MaxSendInvitationOneTime)];
        var message = Localization.GetText("FB_INVITE_MESSAGE", Account.Name.InSentence());
        var request = new AppRequest(message, [.. batch.Select(friend => friend.Id)]);
        MenuManager.Loading(true);
        FacebookAppHelper.AppRequest(request, result => OnFBInvitationComplete(batch, result));
    }

    void OnFBInvitationComplete(Friend[] batch, FBBridgeAppRequestResponse result)
    {
        if (!result.IsSuccess || result.Cancelled)
        {
            MenuManager.Loading(false);
            InGameNotification.AddWithLocalization("FB_INVITE_FAIL", NotificationIconType.Regular);
            return;
        }
        new SetInvitationRequest(result.To, result.RequestID, batch.Select(friend => friend.Name)).Send();
        // Goes by the names that a SetInvitationRequest adds to InvitedFriendList, as ShowFriends
        // does, so the request has to be sent before both.
        selected.RemoveWhere(friend => InvitationData.InvitedFriendList.Contains(friend.Name));
        search.Text = "";
        ShowFriends();
    }

    void InvitationCompleteWithSuccess()
    {
        MenuManager.Loading(false);
        InGameNotification.Tell("FB_INVITE_SUCCESS");
        // TakeReward empties the stored reward, so the sound plays once for it, however often this
        // method runs.
        if (InvitationData.TakeReward() != null) AudioManager.Play(SOUNDS.CHIP_CLAIM);
        ShowCounts();
    }
}
