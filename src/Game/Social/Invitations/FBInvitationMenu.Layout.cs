/*
 * Builds the view of the friend inviter: a strip with the reward on top and, below it, one panel
 * for each UI state. The panel for READY holds the search, the select-all box, the grid and the
 * invite button, and passes their events to handlers elsewhere in the class. Build and its helpers
 * assign the fields that those handlers use, so none of them may run before it. Grid items get
 * their friend through Show and report ticks through a callback.
 */
using static Tarvo.Game.Platform.Social.FacebookFriendsViewModel;

namespace Tarvo.Game.Social.Invitations;

partial class FBInvitationMenu
{
    StateBy<UI_STATES> states = null!;
    InfinityScrollView<FBInvitationItem> grid = null!;
    TextInput search = null!;
    Toggle selectAll = null!;
    Button invite = null!, clear = null!;
    Label remaining = null!, selectedText = null!;
    AmountLabel reward = null!;
    EmptyState nobodyFound = null!;

    protected override Part[] Build()
    {
        // Each value of UI_STATES has its panel here, so a new value needs an entry before the
        // state is set to it.
        states = new()
        {
            { UI_STATES.LOADING, Spinner().AtCenter(0, 0, 72, 72) },
            { UI_STATES.CONNECTION_ERROR, Notice(Things.Cloud, "CONNECTION_ERROR", Act("RETRY", Load)) },
            { UI_STATES.NEED_FB_PERMISSION, Notice(Things.Lock, "NEED_PERMISSION", WaysWithoutList()) },
            { UI_STATES.NO_FB_FRIEND, Notice(Things.Friends, "NO_FRIEND") },
            { UI_STATES.NO_INVITABLE_FRIEND_TODAY, Notice(Things.Envelope, "ALL_INVITED") },
            { UI_STATES.NEED_FB_LOGIN, Notice(Things.Key, "NEED_LOGIN", Act("LOG_IN", GetFBPermissionBtnClicked)) },
            { UI_STATES.READY, Friends().Fill() },
        };
        return [Column(Offer(), states.Stack().Grow()).Gaps(20).Fill()];
    }

    RowLayout Offer() => Row(Panel(Things.GiftBox).Sized(72, 72), remaining = Label("", 28).Grow(), reward = Chips(size: 36))
        .Gaps(20, padding: new(24, 12, 32, 12)).On(Plates.Well);

    ColumnLayout Friends()
    {
        search = Input(T("FB_INVITE.SEARCH")).Sized(height: 72);
        search.Changed += OnSearchTextChanged;
        selectAll = CheckBox(T("FB_INVITE.SELECT_ALL"));
        selectAll.Changed += OnSelectAllToggleValueChange;
        // The factory makes items without a friend; OnSearchTextChanged supplies the function that
        // fills them.
        grid = ScrollList(() => new FBInvitationItem(OnSelectedFriendChange), 96, columns: 4);
        return Column(
            Row(Row(search.Grow(), clear = Button(Plates.Quiet, Icons.BackspaceOutline).OnClick(OnClearTextBtnClicked)).Gaps(12).Grow(),
                selectAll).Gaps(32),
            Group(grid.Fill(), nobodyFound = Notice(Things.Magnifier, "NOBODY_FOUND")).Grow(),
            Row(selectedText = Label("", 28).Grow(),
                invite = Button(Plates.Green, Icons.Send, T("FB_INVITE.INVITE")).OnClick(OnInviteBtnClicked).Sized(340)).Gaps(20)).Gaps(20);
    }

    /// <summary>
    /// The second button opens the network's own dialog, which needs no friend list from here, so a
    /// player can invite without granting the permission.
    /// </summary>
    RowLayout WaysWithoutList() => Row(Act("ALLOW", GetFBPermissionBtnClicked), new FBInvitationButton().Sized(420)).Gaps(20).Stretched();

    /// <summary>
    /// Puts the prefix before the key: NO_FRIEND reads the text FB_INVITE.NO_FRIEND.
    /// </summary>
    static EmptyState Notice(VectorSprite picture, string key, Part action = default) =>
        EmptyNote(picture, T($"FB_INVITE.{key}"), action).Fill();

    static Button Act(string key, Action action) => Button(Plates.Blue, T($"FB_INVITE.{key}"), 28).OnClick(action);

    /// <summary>A friend in the grid. The grid uses it again for other friends.</summary>
    sealed class FBInvitationItem(Action<Friend, bool> onChanged) : View
    {
        Toggle toggle = null!;
        Photo photo = null!;
        Label name = null!;
        IconGraphic tick = null!;
        /// <summary>
        /// The toggle's handler reads this field at the click and not when it is built, so a reused
        /// item reports the friend that it shows now.
        /// </summary>
        Friend friend = null!;

        public void Show(Friend shown, bool isSelected)
        {
            friend = shown;
            name.Text = friend.FirstName;
            photo.SetArgs(friend.Picture);
            // Filling an item must not count as a click, or scrolling would change the selection.
            // Since the Changed handler is passed over, the tick is set by hand on the next line.
            toggle.SetQuietly(isSelected);
            tick.Object.SetActive(isSelected);
        }

        protected override Part[] Build()
        {
            toggle = ChoiceTile("Friend",
                Row(photo = Avatar().Sized(72, 72), name = Label("", 28).Cuttable().Grow(), tick = Icon(Icons.CheckCircle, Palette.Gold))
                    .Gaps(14).Fill(14, 0, 14)).Fill();
            toggle.Changed += isOn =>
            {
                tick.Object.SetActive(isOn);
                onChanged(friend, isOn);
            };
            return [toggle];
        }
    }
}
