/*
 * Decides what the invitation window shows and keeps it current while it is open. Tab changes,
 * settings and answers of the server lead to UpdateItems, which asks FindState for the state and
 * then requests people, shows a note or shows rows. Requested people come back through
 * OnSetChallengeablePeople into onlinePlayers or teamPeople, where null means that no answer has
 * come yet. Friends are read from the account instead, each time they are shown.
 */
using Tarvo.Game.SignIn;
using Tarvo.Game.Social;
using Tarvo.Game.Tables.Screens;
using Tarvo.Game.Tutorials;
using Tarvo.Game.Tutorials.Guides;
using static Tarvo.Game.Lobby.Screens.ChallengeSend.UI_STATES;
using People = Tarvo.Game.Lobby.SetChallengeablePeopleViewModel.People;

namespace Tarvo.Game.Lobby.Screens;

/// <summary>The people whom the player can invite to a free seat. It closes when there is none any more.</summary>
[Menu(Menus.ChallengeSend)]
public sealed partial class ChallengeSend : BaseOfMenu
{
    /// <summary>Seconds between two looks at who of the team has sat down meanwhile. A table fills quickly.</summary>
    const double TeamInterval = 5;

    /// <summary>
    /// FindState returns these except NO_USER and NO_FRIEND, which ShowPeople picks when a list
    /// turns out empty.
    /// </summary>
    public enum UI_STATES
    {
        LOADING, ACTIVATE_CHALLENGE, MAX_CHALLENGE, NO_USER, NO_FRIEND, READY, ONLY_ROOM_CREATOR_SEND_CHALLENGE_TO_ALL,
        SPECTATOR_CAN_NOT_CHALLENGE, LINK_ACCOUNT, NO_TEAM,
    }

    /// <summary>
    /// The online tab takes the last four of these and the friends tab the first two, so that the
    /// two tabs show different people.
    /// </summary>
    static readonly (string Name, int Level, long Chip)[] tutorialPeople =
    [
        ("Ayşe", 15, 29_700), ("Kerem", 9, 147_000),
        ("Selin", 28, 1_200_000), ("Murat", 119, 34_780_500), ("Derya", 47, 107_800_500), ("Onur", 38, 245_000),
    ];

    // As the server listed them; none until it has, in this showing.
    List<People>? onlinePlayers, teamPeople;
    Args arg = null!;

    TABS CurrentTab => (TABS)UITabManager.CurrentTabIndex;

    static RoomParser Room => RoomParser.MyCurrentRoomParser;

    protected override void OnAfterShow(object? param)
    {
        arg = Expect<Args>(param);
        AudioManager.Play(SOUNDS.LIGHT_BOX);
        // In a guest's room the tab of online players has only a note to show, so the window opens
        // at the friends. The tab is set before its listener is added, so that this doesn't run
        // UpdateItems early.
        UITabManager.CurrentTabIndex = (int)(Room.IsGuestRoom ? TABS.BUDDY : TABS.ONLINES);
        ListenToPeople();
        ListenToRoom();
        Listen<Action<int>>(it => UITabManager.OnTabChangeEvent += it, it => UITabManager.OnTabChangeEvent -= it, _ => UpdateItems());
        this.ListenToSetting(USER_APP_SETTINGS.showChallengeRequests, UpdateItems);
        this.ListenToVariables(UpdateItems, UserVariableNames.TEAM_OBJECT);
        this.StartEvery(Wait.Seconds(TeamInterval), () =>
        {
            // The first team list is requested by UpdateItems. This only renews one that is
            // already there, and only while it is on view.
            if (CurrentTab == TABS.TEAM && FindState() == READY) new GetChallengeablePeopleRequest(ChallengeType.Team).Send();
        });
        UpdateItems();
        // The tutorial is given the list and the offers, so it is left out when a note stands in
        // place of the list.
        if (FindState() is LOADING or READY)
            TutorialController.LoadTutorial(new ChallengeSendFeatureTutorial(UITabManager, list, inviteFriends, superChallenge, Reopen));
    }

    /// <summary>
    /// Ends the tutorial's showing and opens the window again for the same seat with real people.
    /// OnAfterHide has to drop the made-up list in between, or FindState would take it for a loaded
    /// one.
    /// </summary>
    void Reopen()
    {
        ReturnPreviousMenu();
        MenuManager.NavigateTo(Menu, arg with { IsForTutorial = false });
    }

    /// <summary>
    /// Null and not an empty list: null makes FindState return LOADING, while an empty list counts
    /// as READY and ends in a note.
    /// </summary>
    protected override void OnAfterHide() => onlinePlayers = teamPeople = null;

    /// <summary>
    /// Without a controller the comparison is null == false, which is false, so nobody counts as
    /// challenged.
    /// </summary>
    static bool IsUserChallenged(int dbId) => GameManager.ChallengeSendController?.IsChallengable(dbId) == false;

    /// <summary>
    /// The index is taken before the skip, so a person keeps the same picture whichever part is
    /// asked for: TutorialItems(2, 4) uses pictures 2 to 5.
    /// </summary>
    static List<People> TutorialItems(int first, int count) => [.. tutorialPeople.Index().Skip(first).Take(count).Select(it =>
        new People(it.Item.Name, 1, it.Item.Level, OnlineSettings.GetTutorialImage(it.Index), it.Item.Chip, isOnline: true))];

    void ListenToPeople()
    {
        Listen(LobbyChannels.OnSetChallengeablePeople, OnSetChallengeablePeople);
        Listen(LobbyChannels.OnChallengeSend, list.Refresh);
        Listen(ServerChannels.OnBuddyAdd, ShowBuddies);
        Listen(ServerChannels.OnBuddyRemove, ShowBuddies);
        Listen(ServerChannels.OnBuddyOnlineStateChanged, e => RefreshBuddies(!e.IsItMe));
        Listen(ServerChannels.OnBuddyVariablesUpdate, e => RefreshBuddies(e is { IsItMe: false, IsInGameTableUpdated: true }));
        Listen(SignInChannels.OnAccountLinkResponse, e =>
        {
            if (e.LinkResult == ACCOUNT_LINK_RESULT.SUCCESS) UpdateItems();
        });
    }

    void ListenToRoom()
    {
        Listen(ServerChannels.OnUserEnterRoom, list.Refresh);
        Listen(GameHUD.OnGameStateUpdate, state =>
        {
            if (state == GameHUD.GAME_STATES.IN_GAME) ReturnPreviousMenu();
        });
        // Without seats to watch, only the start of the game closes the window from here. With
        // them it closes as soon as no seat is left without a real player.
        if (GameManager.Challengeable is not { } seats) return;
        Listen<Action>(it => seats.OnPlayersUpdate += it, it => seats.OnPlayersUpdate -= it, () =>
        {
            if (seats.PlayerBases.All(seat => seat.IsRealPlayer)) ReturnPreviousMenu();
        });
    }

    void OnSetChallengeablePeople(SetChallengeablePeopleViewModel e)
    {
        // Drops those who already have a challenge. The busy check below uses the unfiltered
        // answer instead, as somebody challenged but still listed by the server isn't busy.
        List<People> people = [.. e.Peoples.Where(person => !IsUserChallenged(person.DbId))];
        if (e.ChallengeType == ChallengeType.Team && teamPeople is { } known)
        {
            // The rows stay where they are: the player may be about to press one.
            foreach (var person in known) person.IsBusy = e.Peoples.All(free => free.DbId != person.DbId);
            // Newcomers go to the end. With 7 and 8 known and an answer of 8 and 9, the rows
            // become 7 (busy), 8, 9.
            known.AddRange(people.Where(free => known.All(person => person.DbId != free.DbId)));
            if (CurrentTab == TABS.TEAM && FindState() == READY) ShowPeople(known, restart: false);
            return;
        }
        if (e.ChallengeType == ChallengeType.Team) teamPeople = people;
        else onlinePlayers = people;
        // The friends tab doesn't draw on these lists. The answer is kept, and the next tab change
        // shows it.
        if (CurrentTab != TABS.BUDDY) UpdateItems();
    }

    /// <summary>The rows change at once, but they are sorted anew only when the list is scrolled to its top.</summary>
    void RefreshBuddies(bool hasChanged)
    {
        if (!hasChanged) return;
        list.Refresh();
        list.ChangeAtTop(ShowBuddies);
    }

    void ShowBuddies()
    {
        if (CurrentTab == TABS.BUDDY && FindState() == READY) ShowPeople(FetchBuddyList());
    }

    void UpdateItems()
    {
        // Filled before the state is looked up, so that the online tab is READY at once and sends
        // no request. The ??= keeps the same people on later updates.
        if (arg.IsForTutorial) onlinePlayers ??= TutorialItems(2, 4);
        var state = FindState();
        // Also while the list loads: a button that came with the list would take room away from it.
        superChallenge.Object.SetActive(state is READY or LOADING && CurrentTab == TABS.ONLINES);
        inviteFriends.Object.SetActive(state == READY && CurrentTab == TABS.BUDDY);
        if (state == SPECTATOR_CAN_NOT_CHALLENGE) InGameNotification.AddWithLocalizationUnique($"{state}", 3, NotificationIconType.Regular);
        if (state == MAX_CHALLENGE) StartRoutine(UpdateAfterLimit());
        if (state == LOADING) FetchChallengeUsers();
        else if (state != READY) ShowNote(state);
        else ShowPeople(CurrentTab switch { TABS.BUDDY => FetchBuddyList(), TABS.TEAM => teamPeople!, _ => onlinePlayers! });
    }

    // Nobody is told when a challenge runs out.
    IEnumerator<Wait> UpdateAfterLimit()
    {
        // Waits before the first check, so a limit that still holds costs one look a second.
        do yield return Wait.RealSeconds(1);
        while (FindState() == MAX_CHALLENGE);
        // The player may have changed the tab or got another view meanwhile, so the update runs
        // only if the note about the limit is still the one shown.
        if (notes.State == MAX_CHALLENGE && status.State == StatusView.States.Empty) UpdateItems();
    }

    /// <summary>
    /// The arms are tried from the top, so their order is the priority. A spectator gets that note
    /// on each tab, and a player without a linked account is asked to link it before hearing of the
    /// limit. Without a controller the count is null, the comparison is false and the limit counts
    /// as not reached.
    /// </summary>
    UI_STATES FindState() => CurrentTab switch
    {
        _ when Account.IsMySelfSpectator => SPECTATOR_CAN_NOT_CHALLENGE,
        _ when !UserAppSettings.Challenge => ACTIVATE_CHALLENGE,
        TABS.BUDDY when !Account.IsLinkedAnySocialPlatform => LINK_ACCOUNT,
        _ when GameManager.ChallengeSendController?.ChallengedCount >= OnlineSettings.ChallengeSettings.MaxSendCount => MAX_CHALLENGE,
        TABS.TEAM => !Account.Team.HasTeam ? NO_TEAM : teamPeople == null ? LOADING : READY,
        TABS.BUDDY => READY,
        _ when Room.IsGuestRoom => ONLY_ROOM_CREATOR_SEND_CHALLENGE_TO_ALL,
        _ => onlinePlayers == null ? LOADING : READY,
    };

    void FetchChallengeUsers()
    {
        status.ShowLoading();
        if (CurrentTab == TABS.TEAM) new GetChallengeablePeopleRequest(ChallengeType.Team).Send();
        else if (Room.Room is { } room) new GetChallengeablePeopleRequest(room.Id).Send();
    }

    /// <summary>
    /// False sorts before true, so the order is: online and free, online at a table, then offline
    /// with the latest seen first. In the tutorial real friends keep the account's order, and
    /// made-up ones step in only if there are none.
    /// </summary>
    List<People> FetchBuddyList()
    {
        var buddies = Account.GetBuddies(botIncluded: false);
        if (arg.IsForTutorial && buddies.Count == 0) return TutorialItems(0, 2);
        var sorted = arg.IsForTutorial ? buddies : (IEnumerable<TarvoBuddy>)buddies
            .OrderByDescending(buddy => buddy.IsOnline).ThenBy(buddy => buddy.IsInGame).ThenByDescending(buddy => buddy.LastSeenUtc);
        return [.. sorted.Select(buddy => new People(buddy))];
    }

    /// <summary>
    /// An empty list turns into a note, and the team tab shares NO_FRIEND with the friends tab.
    /// Renewed team lists pass restart as false to keep the rows in place.
    /// </summary>
    void ShowPeople(List<People> people, bool restart = true)
    {
        if (people.Count == 0)
        {
            ShowNote(CurrentTab == TABS.ONLINES ? NO_USER : NO_FRIEND);
            return;
        }
        status.ShowContent();
        list.Show(people, (row, person) => row.Show(person, arg.Place), restart);
    }

    /// <summary>
    /// The note is chosen before the empty view appears, so that the previous note isn't the one
    /// shown.
    /// </summary>
    void ShowNote(UI_STATES state)
    {
        notes.State = state;
        status.ShowEmpty();
    }
}
