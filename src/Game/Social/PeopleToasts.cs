using Tarvo.Game.Chat;
using Tarvo.Game.Lobby;
using Tarvo.Game.Lobby.Popups;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using static Tarvo.Game.Notifications.Notices;
using static Tarvo.Game.Shell.USER_APP_SETTINGS;

namespace Tarvo.Game.Social;

/// <summary>Brings word of other people to whatever screen the player is on.</summary>
sealed class PeopleToasts : Startup
{
    const string ShowKey = "SOCIALIZING.TOAST.SHOW";
    const int LongestMessage = 50;

    static readonly TimeSpan leastAbsence = TimeSpan.FromMinutes(1);

    /// <summary>The ids of the requests that a toast has told of: the server repeats open ones after each sign-in.</summary>
    readonly HashSet<int> joinRequests = [];

    /// <summary>The player has seen the last invitations to teams, and declined.</summary>
    bool hasDeclinedTeam;

    static bool HasTeam => GameManager.Account is { Team.HasTeam: true };

    public override void Run()
    {
        SocialChannels.OnAddFriendNotification.AddListener(OnFriendRequest);
        ServerChannels.OnBuddyAdd.AddListener(e => OnNewBuddy(e.Buddy.DbId()));
        ServerChannels.OnBuddyOnlineStateChanged.AddListener(OnPresence);
        SocialChannels.OnAddProfileView.AddListener(OnVisit);
        LobbyChannels.OnReceiveChallenge.AddListener(OnChallenge);
        MenuManager.OnMenuChangeEvent.AddListener(OnMenuChange);
        ChatChannels.OnBuddyMessage.AddListener(OnMessage);
        TeamChannels.OnUpdateTeamInviteNotification.AddListener(OnTeamInvite);
        TeamChannels.OnRejectTeamInviteRequest.AddListener(_ => hasDeclinedTeam = true);
        TeamChannels.OnStandaloneJoinRequest.AddListener(OnJoinRequest);
        TeamChannels.OnStandaloneTeamChat.AddListener(OnTeamNews);
    }

    static void OnFriendRequest(BuddyRequestViewModel request)
    {
        if (!UserAppSettings.BuddyRequest || request.IsUserBlocked) return;
        var show = Button(ShowKey, Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES));
        Tell(pushAddBuddy, "SOCIALIZING.TOAST.REQUEST", request.SenderDbId, IsOpen, show, request.SenderName.InSentence());

        bool IsOpen() => UserAppSettings.BuddyRequest
            && GameManager.Notifications?.FriendRequest.Requests.Exists(it => it.SenderDbId == request.SenderDbId) == true;
    }

    static void OnNewBuddy(int dbId) =>
        Tell(pushAddBuddy, "SOCIALIZING.TOAST.FRIENDS", 0, () => GameManager.Account?.GetBuddy(dbId) != null, null, NameOf(dbId));

    static void OnPresence(BuddyOnlineStateChangeViewModel change)
    {
        if (change.IsItMe || !change.Buddy.IsOnline || GameManager.Account?.GetBuddy(change.Buddy.DbId()) is not { } buddy
            || IsBlocked(buddy.DbId)) return;
        // Not for a buddy who was only away for a moment, as after a broken connection.
        if (GameManager.UtcNow > buddy.LastSeenUtc + leastAbsence)
            Tell(pushBuddyActivity, "SOCIALIZING.TOAST.ONLINE", buddy.DbId, () => buddy.IsOnline, null, buddy.Name.InSentence());
    }

    // Seeing one's visitors is a premium feature. Buddies are left out: in older versions, writing to the player counts as a visit.
    static void OnVisit(ProfileViewedViewModel visit)
    {
        if (!UserAppSettings.Whoview || visit.IsUserBlocked || GameManager.Account is not { CanUseWhoView: true } me) return;
        if (me.GetBuddy(visit.ViewerDbId) != null) return;
        if (NotSeenCount() > 1) return; // one was announced, the badge counts the others
        var show = Button(ShowKey, Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.WHOVIEW));
        Tell(pushWhoView, "SOCIALIZING.TOAST.VISIT", visit.ViewerDbId, () => NotSeenCount() > 0, show, visit.ViewerName.InSentence());

        static int? NotSeenCount() => UserAppSettings.Whoview ? GameManager.Notifications?.Whoview.NotSeenCount : null;
    }

    // In the lobby the first few challenges slide in as cards. Elsewhere the player would miss a friend's without a toast.
    static void OnChallenge(ReceiveChallengeViewModel challenge)
    {
        if (!IsOpen() || (!challenge.IsPrivate && !BuddyVariableUtils.IsBuddy(challenge.ChallengerDbId))) return;
        var play = Button("CHALLENGE.RECEIVE.ACCEPT", new AcceptChallengeRequest(challenge).Send);
        var key = challenge.BetAmount > 0 ? "SOCIALIZING.TOAST.CHALLENGE_STAKE" : "SOCIALIZING.TOAST.CHALLENGE";
        Tell(showChallengeRequests, key, challenge.ChallengerDbId, IsOpen, play,
            challenge.UserName.InSentence(), challenge.Game, ProductStringUtils.Short(challenge.BetAmount));

        // Not at a table: nobody should leave a game by a press on a toast.
        bool IsOpen() => GameManager.ChallengeReceiver.Challenges.Contains(challenge) && ConnectionManager.LastJoinedRoom == null
            && !HasCard();

        bool HasCard() => MenuManager.FrontMenu is { Menu: Menus.MainLobby }
            && AutoLBManager.Instance.Allows(challenge.IsPrivate ? AUTO_LB.PRIVATE_CHALLENGE : AUTO_LB.CHALLENGE);
    }

    // Outside the lobby, toasts take over from its cards. The loading screen doesn't count, as it mostly leads to a table.
    static void OnMenuChange(MenuChangeArgs change)
    {
        if (change is not { PreviousMenu: Menus.MainLobby, CurrentMenu: not Menus.Loading }) return;
        foreach (var challenge in GameManager.ChallengeReceiver.Challenges) OnChallenge(challenge);
    }

    static void OnMessage(BuddyMessageViewModel message)
    {
        var sender = message.Sender;
        if (!IsUnread()) return;
        var reply = Button("SOCIALIZING.TOAST.REPLY", Menus.MiniProfile, new MiniProfile.Args(sender, MiniProfile.TABS.MESSAGE));
        var text = StringUtils.RemoveWhiteSpaces(message.Message).Shortened(LongestMessage);
        Tell(pushBuddyMessage, "SOCIALIZING.TOAST.MESSAGE", sender, IsUnread, reply, NameOf(sender), text);

        bool IsUnread() => !IsConversationOpen(sender) && GameManager.Notifications?.BuddyMessage.HasUnreadMessage(sender) == true;
    }

    void OnTeamInvite(UpdateTeamInviteNotificationViewModel update)
    {
        if (update.Increment <= 0) return;
        hasDeclinedTeam = false;
        Tell(pushTeam, "TEAM.TOAST.INVITE", 0, () => !HasTeam && !hasDeclinedTeam, Button(ShowKey, Menus.TeamMenu));
    }

    void OnJoinRequest(TeamJoinRequestedPerson person)
    {
        if (!joinRequests.Add(person.RequestId) || IsBlocked(person.DbId)) return;
        var show = Button(ShowKey, Menus.TeamView, new TeamViewMenu.Args(GameManager.Account!.Team.TeamId, ShowsRequests: true));
        Tell(pushTeam, "TEAM.TOAST.REQUEST", person.DbId, IsOpen, show, person.Name.InSentence());

        bool IsOpen() => GameManager.Account?.Team.JoinRequests.Exists(it => it.DbId == person.DbId && !it.IsAnswered) == true;
    }

    static void OnTeamNews(TeamChatViewModel row)
    {
        if (row.TeamActInformation is not { InfoType: TeamInformType.ADD } news) return;
        var (show, newcomer, hasArrived) = (Button(ShowKey, TeamMenu.OpenTeamMenu), row.AffectedUserID, HasTeam);
        // A player who has just accepted the newcomer's request is told so already.
        var isAccepted = GameManager.Account is { } me && news.By == me.Name && me.Team.JoinRequests.Exists(it => it.DbId == newcomer);
        if (BuddyVariableUtils.IsBuddy(newcomer) && !IsBlocked(newcomer) && !isAccepted)
            Tell(pushTeam, "TEAM.TEAM_INFORM.ADD", newcomer, () => HasTeam, show, news.Who.InSentence());
        // A player who waits in the team's view is told there.
        var isAnswer = newcomer == GameManager.Account?.DbId && news.By != "" && !MenuManager.IsMenuShowing(Menus.TeamView);
        if (isAnswer) Tell(pushTeam, "TEAM.ACCEPTED_TEAM.MESSAGE", 0, HasNotLeft, show);

        // The variable that names the team comes right behind this news.
        bool HasNotLeft()
        {
            hasArrived |= HasTeam;
            return HasTeam || !hasArrived;
        }
    }

    static bool IsBlocked(int dbId) => KnownPlayers.BlockStatusOf(dbId).IsBlocked();

    static bool IsConversationOpen(int dbId) =>
        MenuManager.FrontMenu is MiniProfile { CurrentTab: MiniProfile.TABS.MESSAGE } profile && profile.DbId == dbId;

    static string NameOf(int buddyDbId) => (GameManager.Account?.GetBuddy(buddyDbId)?.Name).InSentence();

    static SnackBarCallToActionArgs Button(string key, Menus menu, object? args = null) =>
        Button(key, () => MenuManager.NavigateTo(menu, args));

    static SnackBarCallToActionArgs Button(string key, Action action) => new()
    {
        CallToActionTextLocalizationKey = key,
        ButtonColorType = SnackBarCallToActionArgs.ButtonColor.Blue,
        Action = action,
    };
}
