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
    const string ShowKey = "SOCIALIZING.TOAST.SHOW";
    const int LongestMessage = 50;

    public override void Run()
    {
        SocialChannels.OnAddFriendNotification.AddListener(OnFriendRequest);
        ServerChannels.OnBuddyAdd.AddListener(e => Tell(pushAddBuddy, "SOCIALIZING.TOAST.FRIENDS", 0, null, NameOf(e.Buddy.DbId())));
        ChatChannels.OnBuddyMessage.AddListener(OnMessage);
        TeamChannels.OnUpdateTeamInviteNotification.AddListener(OnTeamInvite);
        TeamChannels.OnStandaloneJoinRequest.AddListener(OnJoinRequest);
    }

    static void OnFriendRequest(BuddyRequestViewModel request)
    {
        if (!UserAppSettings.BuddyRequest || request.IsUserBlocked) return;
        var show = Button(ShowKey, Menus.Socilazing, new SocilazingMenu.Args(SocilazingMenu.TABS.BUDDIES));
        Tell(pushAddBuddy, "SOCIALIZING.TOAST.REQUEST", request.SenderDbId, show, request.SenderName.InSentence());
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
        Tell(pushTeam, "TEAM.TOAST.REQUEST", person.DbId, show, person.Name.InSentence());
    }

    static bool IsConversationOpen(int dbId) =>
        MenuManager.FrontMenu is MiniProfile { CurrentTab: MiniProfile.TABS.MESSAGE } profile && profile.DbId == dbId;

    static string NameOf(int buddyDbId) => (GameManager.Account?.GetBuddy(buddyDbId)?.Name).InSentence();

    static SnackBarCallToActionArgs Button(string key, Menus menu, object? args = null) => new()
    {
        CallToActionTextLocalizationKey = key,
        ButtonColorType = SnackBarCallToActionArgs.ButtonColor.Blue,
        Action = () => MenuManager.NavigateTo(menu, args),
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
}
