using Tarvo.Game.Chat;
using Tarvo.Game.Social.Screens;
using Tarvo.Game.Teams;
using Tarvo.Game.Teams.Screens;
using Tarvo.Game.Tutorials;
using static Tarvo.Game.Shell.USER_APP_SETTINGS;

namespace Tarvo.Game.Social;

/// <summary>Brings word of other people to whatever screen the player is on. During a lesson only the badges tell of them.</summary>
sealed class PeopleToasts : Startup
{
    const string ShowKey = "SOCIALIZING.TOAST.SHOW", FriendRequestKey = "SOCIALIZING.TOAST.REQUEST", JoinRequestKey = "TEAM.TOAST.REQUEST";
    const int LongestMessage = 50;

    public override void Run()
    {
        SocialChannels.OnAddFriendNotification.AddListener(OnFriendRequest);
        ServerChannels.OnBuddyAdd.AddListener(e => OnNewBuddy(e.Buddy.DbId()));
        ChatChannels.OnBuddyMessage.AddListener(OnMessage);
        TeamChannels.OnUpdateTeamInviteNotification.AddListener(OnTeamInvite);
        TeamChannels.OnStandaloneJoinRequest.AddListener(OnJoinRequest);
        TeamChannels.OnStandaloneTeamChat.AddListener(OnTeamNews);
    }

    static void OnFriendRequest(BuddyRequestViewModel request)
    {
        if (!UserAppSettings.BuddyRequest || request.IsUserBlocked) return;
        var show = Button(ShowKey, Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES));
        Tell(pushAddBuddy, FriendRequestKey, request.SenderDbId, show, request.SenderName.InSentence());
    }

    static void OnNewBuddy(int dbId)
    {
        Drop(FriendRequestKey, dbId);
        Tell(pushAddBuddy, "SOCIALIZING.TOAST.FRIENDS", 0, null, NameOf(dbId));
    }

    static void OnMessage(BuddyMessageViewModel message)
    {
        var sender = message.Sender;
        if (IsConversationOpen(sender) || GameManager.Notifications?.BuddyMessage.HasUnreadMessage(sender) != true) return;
        var reply = Button("SOCIALIZING.TOAST.REPLY", Menus.MiniProfile, new MiniProfile.Args(sender, MiniProfile.TABS.MESSAGE));
        var text = StringUtils.RemoveWhiteSpaces(message.Message).Shortened(LongestMessage);
        Tell(pushBuddyMessage, "SOCIALIZING.TOAST.MESSAGE", sender, reply, NameOf(sender), text);
    }

    // The list of teams takes the invitations that it shows off the count.
    static void OnTeamInvite(UpdateTeamInviteNotificationViewModel update)
    {
        if (update.Increment > 0) Tell(pushTeam, "TEAM.TOAST.INVITE", 0, Button(ShowKey, Menus.TeamMenu));
    }

    static void OnJoinRequest(TeamJoinRequestedPerson person)
    {
        var show = Button(ShowKey, Menus.TeamView, new TeamViewMenu.Args(GameManager.Account!.Team.TeamId));
        Tell(pushTeam, JoinRequestKey, person.DbId, show, person.Name.InSentence());
    }

    static void OnTeamNews(TeamChatViewModel row)
    {
        if (row.TeamActInformation is not { InfoType: TeamInformType.ADD, By: var leader }) return;
        Drop(JoinRequestKey, row.AffectedUserID);
        // Who waits in the view of the team is told there.
        var isAnswer = row.AffectedUserID == GameManager.Account?.DbId && leader != "" && !MenuManager.IsMenuShowing(Menus.TeamView);
        if (isAnswer) Tell(pushTeam, "TEAM.ACCEPTED_TEAM.MESSAGE", 0, Button(ShowKey, TeamMenu.OpenTeamMenu));
    }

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

    /// <param name="notice">The switch with which the player may do without it.</param>
    /// <param name="about">Whose toast it is: who writes three lines in a row is announced once, with the last of them.</param>
    static void Tell(
        USER_APP_SETTINGS notice, string key, int about, SnackBarCallToActionArgs? button, params object?[] parameters)
    {
        if (TutorialController.IsTutorialShowing || !UserAppSettings.GetAppSettings(notice)) return;
        var text = Localization.GetText(key, parameters);
        InGameNotification.AddNotification(new(text, $"{key}.{about}", NotificationIconType.Regular, button));
    }

    /// <summary>It is settled, perhaps before the toast had its turn.</summary>
    static void Drop(string key, int about) => InGameNotification.RemoveNotificationByUniqeId($"{key}.{about}");
}
