/*
 * Lays out the window from which the player invites people to a free seat: three tabs, a list of
 * people that shares its place with notes, and two offers below. Build makes the whole tree and
 * fills the fields, which are null until then. The other half of the class picks the state, fills
 * the list and switches the offers on and off.
 */
using Tarvo.Game.Lobby.Challengers;
using Tarvo.Game.Shell.Links;
using Tarvo.Game.Teams.Screens;
using static Tarvo.Game.Lobby.Screens.ChallengeSend.UI_STATES;

namespace Tarvo.Game.Lobby.Screens;

partial class ChallengeSend
{
    readonly StateBy<UI_STATES> notes = [];
    InfinityScrollView<ChallengeSendItem> list = null!;
    StatusView status = null!;
    Component superChallenge = null!, inviteFriends = null!;

    public UITabManager UITabManager { get; private set; } = null!;

    protected override Part[] Build()
    {
        // The tabs stand in the order of TABS, because CurrentTab casts the index of the open tab
        // to that enum.
        UITabManager = Tabs(
            Tab(T("CHALLENGE.SEND.ONLINES"), Icons.Earth), Tab(T("CHALLENGE.SEND.BUDDY"), Icons.AccountGroup),
            Tab(T("CHALLENGE.SEND.TEAM"), Icons.ShieldAccount));
        list = ScrollList(() => new ChallengeSendItem(), PersonRow.Height, columns: 2).Named("People");
        status = WithStatus(list, Notes()).Grow();
        // A retry goes through the full update, so it asks the server again only if the state is
        // still LOADING.
        status.Retried += UpdateItems;
        superChallenge = Offer(Things.Megaphone, T("CHALLENGE.SEND.SUPER_TITLE"), T("CHALLENGE.SEND.SUPER_NOTE"),
            new SuperChallengeButton());
        inviteFriends = Offer(Things.Envelope, T("CHALLENGE.SEND.LINK_TITLE"), T("CHALLENGE.SEND.LINK_NOTE"),
            new ShareLinkButton(ShareType.JOIN_ROOM, T("CHALLENGE.SEND.LINK")));
        return Window(T("CHALLENGE.SEND.TITLE"), 1480, 920,
            Column(UITabManager, status, superChallenge, inviteFriends).Gaps(20).BelowHeader());
    }

    static RowLayout Offer(VectorSprite picture, Words title, Words note, Component button) =>
        Row(Panel(picture).Sized(88, 88), Column(Title(title, 30), Note(note, 24)).Gaps(4).Grow(), button.Sized(380, 80))
            .Gaps(22, new Padding(24, 0, 24, 0)).Sized(height: 128).On(Plates.Well);

    /// <summary>
    /// LOADING and READY have no note, as they show the loading view and the list. A new state that
    /// can reach ShowNote needs one here.
    /// </summary>
    OpacityGroup Notes()
    {
        AddNote(ACTIVATE_CHALLENGE, Things.Bell, ChallengeReceivePopover.ActivateButton());
        AddNote(MAX_CHALLENGE, Things.Clock);
        AddNote(NO_USER, Things.Tea);
        AddNote(NO_FRIEND, Things.Friends);
        AddNote(ONLY_ROOM_CREATOR_SEND_CHALLENGE_TO_ALL, Things.Lock);
        AddNote(SPECTATOR_CAN_NOT_CHALLENGE, Things.Ticket);
        AddNote(LINK_ACCOUNT, Things.Key, LinkAccountButton());
        AddNote(NO_TEAM, Crests.Team, Button(Plates.Green, T("CHALLENGE.SEND.JOIN_TEAM"), 28).OnClick(TeamMenu.OpenTeamMenu));
        return notes.Stack();
    }

    /// <summary>
    /// The text key holds the state's name: NO_TEAM reads CHALLENGE.SEND.NO_TEAM. Renaming a state
    /// therefore changes its key.
    /// </summary>
    void AddNote(UI_STATES state, VectorSprite picture, Part action = default) =>
        notes.Add(state, EmptyNote(picture, T($"CHALLENGE.SEND.{state}"), action).Fill());
}
