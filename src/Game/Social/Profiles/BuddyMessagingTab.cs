/*
 * Runs the private conversation: it chooses the view, loads the history, adds new messages, keeps
 * drafts and reports what was read. Most events lead to UpdateUI, which sets the two switchers and
 * goes on to ShowBuddy or ShowStranger. UpdateUI can run at any moment, so two flags guard the
 * loading: hasAskedForHistory from the request on, hasHistory once the cached messages are in the
 * bubbles. Live messages are added only after that.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Chat.Bubbles;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Store;
using Tarvo.Game.Tables;

namespace Tarvo.Game.Social.Profiles;

/// <summary>The private conversation with a buddy. A stranger has to become one first.</summary>
public sealed partial class BuddyMessagingTab(MiniProfile miniProfile) : BaseOfMiniProfileTab(miniProfile), IBubbleMessaging
{
    enum UI_STATES { NEED_PERMISSION, MUTED, READY }
    enum FOOTER_STATE { READY, SAME_ROOM, STRANGER }

    bool hasHistory, hasAskedForHistory;

    /// <summary>Words that are begun, other than those in the field.</summary>
    readonly Dictionary<(int Writer, int Reader), string> drafts = [];

    /// <summary>Whose words are in the field, and for whom.</summary>
    (int Writer, int Reader) correspondents;

    static BuddyMessageNotifications Store => GameManager.Notifications!.BuddyMessage;

    TarvoBuddy? Buddy => Account.GetBuddy(DbId);

    /// <summary>Two who play at one table may not whisper.</summary>
    bool IsAtSameTable => ConnectionManager.LastJoinedRoom is { IsGame: true } room
        && GameManager.RoomController.RoomType != ROOM_TYPE.HORSE_RACE
        && Account.IsMyselfPlayer && room.Players.Any(user => new UserParser(user).DbId == DbId);

    /// <summary>
    /// Reached through MessageSender, which UpdateUI sets to this tab for a buddy only. A
    /// messageCount of 0 marks the first message.
    /// </summary>
    public void SendMessage(string message, int messageCount) =>
        new BuddyMessageRequest(DbId, message, GameManager.UtcNow, Account.DbId, isFirstMessage: messageCount == 0).Send();

    protected override void OnShow()
    {
        Listen(ChatChannels.OnBuddyMessage, OnBuddyMessage);
        Listen(ChatChannels.OnSetBuddyMessages, UpdateUI);
        Listen(ServerChannels.OnBuddyAdd, added => OnBuddyChange(added.Buddy));
        Listen(ServerChannels.OnBuddyRemove, removed => OnBuddyChange(removed.Buddy));
        Listen(ServerChannels.OnBuddyOnlineStateChanged, change => OnBuddyChange(change.Buddy));
        Listen(SocialChannels.OnBlockUnblockUser, UpdateUI);
        // Entering, leaving or taking a seat can only change whether both are at one table, so the
        // footer alone is updated.
        Listen(ServerChannels.OnUserEnterRoom, UpdateFooterState);
        Listen(ServerChannels.OnUserExitRoom, UpdateFooterState);
        Listen(ServerChannels.OnSpectatorToPlayer, UpdateFooterState);
        ListenToProfile(UpdateUI);
        this.ListenToVariables(ShowNewGift, UserVariableNames.REWARDS);
        this.ListenToSetting(USER_APP_SETTINGS.showMessages, UpdateUI);
        // The tab may now show another player, for whom the flags of the last one would suppress
        // the loading.
        hasHistory = hasAskedForHistory = false;
        ShowDraft();
        UpdateUI();
        UpdateGift();
    }

    protected override void OnHide() => TellRead();

    /// <summary>Tells the server what was read. Not only at the end, as a lost connection would leave the messages unread.</summary>
    void TellRead()
    {
        // While the history is asked for but not yet cached, the player hasn't seen it. Leaving at
        // that point must not mark it as read.
        var isStillComing = hasAskedForHistory && !Store.CachedMessages.ContainsKey(DbId);
        if (!isStillComing && Store.NotSeenDbIds.Contains(DbId)) new ReadBuddyMessagesRequest(DbId).Send();
    }

    void ShowDraft()
    {
        var now = (Account.DbId, DbId);
        if (correspondents == now) return;
        // The old text must be saved before SetInput replaces it, and under the old pair. When
        // writer 7 goes from reader 12 to 15, the text is kept under (7, 12) and the field gets
        // the draft of (7, 15), or nothing.
        drafts[correspondents] = bubbleMessaging.GetInputText;
        bubbleMessaging.SetInput(drafts.GetValueOrDefault(now, ""));
        correspondents = now;
    }

    // Only for this player: each update may open the offer to buy a stranger's friendship again.
    void OnBuddyChange(SFSBuddy? buddy)
    {
        if (buddy.DbId() == DbId) UpdateUI();
    }

    void UpdateUI()
    {
        // The setting comes before the mute: with both in the way, the player first sees how to
        // turn messages on.
        var state = !UserAppSettings.BuddyMessage ? UI_STATES.NEED_PERMISSION :
            Account.IsUserMuted(DbId) ? UI_STATES.MUTED : UI_STATES.READY;
        uiUpdater.SetState(state);
        UpdateFooterState();
        bubbleMessaging.MessageSender = Buddy == null ? null : this;
        // Can only clear the flag. After an obstacle or the loss of the buddy, ShowBuddy has to
        // load the messages again.
        hasHistory &= state == UI_STATES.READY && Buddy != null;
        if (state != UI_STATES.READY) return;
        if (Buddy is { } buddy) ShowBuddy(buddy);
        else ShowStranger();
    }

    /// <summary>
    /// The stranger is tested first, so a stranger at the same table still gets the buddy buttons.
    /// </summary>
    void UpdateFooterState() =>
        footerState.SetState(Buddy == null ? FOOTER_STATE.STRANGER : IsAtSameTable ? FOOTER_STATE.SAME_ROOM : FOOTER_STATE.READY);

    void ShowStranger()
    {
        bubbleMessaging.ClearItems();
        // Should the stranger become a buddy, the history has to be requested then.
        hasAskedForHistory = false;
        if (Profile is not { } profile)
        {
            status.ShowLoading();
            // The profile comes back through ListenToProfile, which runs UpdateUI and so this
            // method again.
            MiniProfile.AskForProfile();
        }
        else if (!profile.Exists) status.ShowEmpty();
        else
        {
            status.ShowContent();
            ShowHead(profile.Name, isOnline: null);
            // Raises BuddyBtnStateUpdated before it returns, and so may open the exchange offer
            // through OfferFeatureIfNeeded.
            profileBuddyHelper.OnActivate(profile, STORE_PATHS.ADD_BUDDY_IN_PROFILE);
        }
    }

    void ShowBuddy(TarvoBuddy buddy)
    {
        ShowHead(buddy.Name, buddy.IsOnline);
        // The head above is renewed at each call, as the online state changes; the messages must
        // not be added twice.
        if (hasHistory) return;
        if (Store.CachedMessages.TryGetValue(DbId, out var messages)) SetMessages(buddy, messages);
        else if (!hasAskedForHistory)
        {
            // Set before sending, so that updates during the wait don't send a second request.
            // OnSetBuddyMessages calls UpdateUI, which finds the messages in the cache.
            hasAskedForHistory = true;
            status.ShowLoading();
            new GetBuddyMessagesRequest(DbId).Send();
        }
    }

    void SetMessages(TarvoBuddy buddy, List<BuddyMessageViewModel> newestFirst)
    {
        hasHistory = true;
        status.ShowContent();
        // The list starts with the newest and the bubbles are added oldest first: [c, b, a] is
        // added as a, b, c.
        foreach (var message in Enumerable.Reverse(newestFirst)) Add(buddy, message);
        bubbleMessaging.SetInitialized();
        TellRead();
    }

    // A message that comes before the history is part of the history.
    void OnBuddyMessage(BuddyMessageViewModel message)
    {
        // Messages from other senders belong to other conversations.
        if (!hasHistory || message.Sender != DbId || Buddy is not { } buddy) return;
        Add(buddy, message);
        TellRead();
    }

    /// <summary>
    /// Whatever the buddy didn't send is shown as the player's own, without a badge.
    /// </summary>
    void Add(TarvoBuddy buddy, BuddyMessageViewModel message) => bubbleMessaging.AddItem(message.Sender == buddy.DbId
        ? new(buddy.DbId, buddy.Name, buddy.ProfilePhoto, message.DateAsDateTime, message.Message) { BadgeUrl = buddy.DisplayBadge }
        : new(Account.DbId, Account.Name, Account.ProfilePhoto, message.DateAsDateTime, message.Message));

    void Retry()
    {
        // With the flag still set, ShowBuddy would take the request as pending and send nothing.
        hasAskedForHistory = false;
        UpdateUI();
    }

    void OfferFeatureIfNeeded()
    {
        if (profileBuddyHelper.AddBuddyStatus == ProfileBuddyHelper.ADD_BUDDY_STATUS.NEED_EXCHANGE)
            profileBuddyHelper.OnAddBuddyBtnClicked();
    }

    // A gift that was just collected keeps its panel, which says so.
    void ShowNewGift()
    {
        // For a buddy without a reward nothing is redrawn. Without a buddy UpdateGift runs in any
        // case, and hides the panel if there is no reward.
        if (Buddy == null || Account.GetCollectibleSendChipReward(DbId) != null) UpdateGift();
    }

    void UpdateGift()
    {
        // With the feature switched off, a waiting gift is treated as none. Below, a gift without
        // rewards shows 0 chips.
        var gift = OnlineSettings.SendChipSettings.SendChipActive ? Account.GetCollectibleSendChipReward(DbId) : null;
        messageGift.Object.SetActive(gift != null);
        if (gift == null) return;
        var (name, chips) = (Buddy?.Name ?? "", StringUtils.ToDotNumber(gift.Rewards.FirstOrDefault()?.Value ?? 0));
        collectInfoText.Words = T("MINI_PROFILE.MESSAGE_TAB.GIFT_DESCRIPTION", name, chips);
        ShowGiftTexts("GIFT_TITLE", "GIFT_COLLECT");
        sendChipComponent.UpdateGift(DbId, name);
    }
}
