/*
 * Shows a buddy's photo, name and whereabouts with a single action: join, message or chips.
 * Setting BuddyData fills the row and ends in SetActionBtnState, which also runs when the
 * variables about gifts change. The choice depends on sendChipComp, which must know the buddy
 * first. The handlers for joining and messages read BuddyData at the press, so they act on the
 * buddy shown then.
 */
using Tarvo.Game.Chat;
using Tarvo.Game.Social;
using Tarvo.Game.Social.Rows;
using Tarvo.Game.Social.Screens;

namespace Tarvo.Game.Lobby.Buddies;

/// <summary>A buddy in the lobby's panel, with the one thing that there is to do with them.</summary>
sealed class MainLobbyBuddiesItem : BaseTarvoMonoBehaviour
{
    /// <summary>
    /// The order matches the views given to actionBtnStates in Build.
    /// </summary>
    public enum BTN_STATES { JOIN, MESSAGE, CHIPS }

    readonly SendChipComponent sendChipComp = new();
    readonly UnreadMessageBadge unread = new();
    Photo photo = null!;
    Image dot = null!;
    Label name = null!, whereabouts = null!;
    UIUpdaterByState actionBtnStates = null!;

    /// <summary>None hides the row.</summary>
    public TarvoBuddy? BuddyData
    {
        private get;
        set
        {
            // Stored before the rest because SetActionBtnState reads BuddyData.
            field = value;
            Object.SetActive(value != null);
            if (value == null) return;
            // Has to come before photo.SetArgs, while the photo still has the previous buddy's id.
            // A refresh with the same buddy is not marked as new.
            if (photo.DbId != value.DbId) Engine.Pointer.MarkNew(Object); // the press was meant for somebody else
            (name.Text, whereabouts.Words) = (value.Name, Whereabouts(value));
            dot.Sprite = value.IsOnline ? Plates.Online : Plates.Offline;
            photo.SetArgs(value);
            unread.DbId = value.DbId;
            SetActionBtnState();
        }
    }

    protected override Part[] Build()
    {
        actionBtnStates = new(
            Button(Plates.Green, Icons.Play).Named("Join").Hinted(T("JOIN"), Side.Left).Fill().OnClick(OnJoinBtnClicked),
            Button(Plates.Quiet, Icons.MessageText, 0.46f).Named("Message").Hinted(T("SOCIALIZING.MESSAGE"), Side.Left).Fill()
                .With(unread).OnClick(OnMessageBtnClicked),
            sendChipComp.Fill());
        photo = Avatar().Sized(66, 66).With(dot = New<Image>("Online").AtCorner(-2, -2, 22, 22));
        var texts = Column(name = Label("", 26).Cuttable(), whereabouts = Note("", 20).Cuttable()).Grow();
        photo.Caption = texts;
        return
        [
            Row(photo, texts, actionBtnStates.Stack().Sized(64, 64)).Gaps(14),
        ];
    }

    protected override void OnEnable() => this.ListenToVariables(SetActionBtnState,
        UserVariableNames.SEND_CHIP_USERS, UserVariableNames.SEND_CHIP_MIN_GAME, UserVariableNames.REWARDS);

    /// <summary>
    /// Bots are tested first, so they show as bots even when online. Only somebody offline gets the
    /// time since they were last seen.
    /// </summary>
    static Words Whereabouts(TarvoBuddy buddy) =>
        buddy.IsNpc ? T("SOCIALIZING.BOT") :
        buddy.IsOnline ? T(buddy.IsInGame ? "LOBBY.AT_TABLE" : "LOBBY.IN_LOBBY") : TimeAgo.Of(buddy.LastSeenUtc);

    void SetActionBtnState()
    {
        // The variables can also change while the row has no buddy.
        if (BuddyData is not { } buddy) return;
        // Updated first, since the choice below reads IsAvailable and IsCollectible for this
        // buddy.
        sendChipComp.UpdateGift(buddy.DbId, buddy.Name);
        // A gift to collect goes before everything else, but one to send only shows for a buddy
        // who is offline. So a buddy at a table gets CHIPS with a gift to collect and JOIN with
        // one that can only be sent.
        actionBtnStates.SetState(
            sendChipComp.IsAvailable && (sendChipComp.IsCollectible || !buddy.IsOnline) ? BTN_STATES.CHIPS :
            buddy.IsInGame ? BTN_STATES.JOIN : BTN_STATES.MESSAGE);
    }

    /// <summary>
    /// BuddyData can't be null at a press, because null hides the whole row with its buttons.
    /// </summary>
    void OnJoinBtnClicked() => new JoinFriendGameRequest(BuddyData!.GameRoomId).Send();

    void OnMessageBtnClicked() =>
        MenuManager.NavigateTo(Menus.MiniProfile, new MiniProfile.Args(BuddyData!.DbId, MiniProfile.TABS.MESSAGE));
}
